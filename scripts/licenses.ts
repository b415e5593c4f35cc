import fs from 'node:fs';
import { createRequire } from 'node:module';
import path from 'node:path';
import type { Plugin } from 'vite';

/** Like the entries of `packaged/credits.json`. */
interface Notice {
  title: string;
  licence: string;
  text: string;
}

const FILE = 'licenses.json';
const IN_PACKAGE = /^.*node_modules\/(?:@[^/]+\/)?[^/]+/;

interface Manifest {
  name: string;
  version: string;
  license?: string;
  author?: string | { name: string };
  dependencies?: Record<string, string>;
}
const readManifest = (folder: string): Manifest =>
  JSON.parse(fs.readFileSync(path.join(folder, 'package.json'), 'utf8'));

/** Finds the folder of a package as code in the folder `from` would. */
function findPackage(name: string, from: string): string | undefined {
  const roots = createRequire(path.join(from, 'package.json')).resolve.paths(name) ?? [];
  return roots
    .map((root) => path.join(root, name))
    .find((folder) => fs.existsSync(path.join(folder, 'package.json')));
}

/** Adds all packages that these depend on, since some contain the code of others in their own files. */
function withDependencies(folders: Iterable<string>): Set<string> {
  const found = new Set(folders);
  for (const folder of found) {
    for (const name of Object.keys(readManifest(folder).dependencies ?? {})) {
      const dependency = name.startsWith('@types/') ? undefined : findPackage(name, folder);
      if (dependency) found.add(dependency);
    }
  }
  return found;
}

function readNotice(folder: string): Notice {
  const { name, version, license = '', author } = readManifest(folder);
  const file = fs.readdirSync(folder).find((entry) => /^(licen[cs]e|copying)(\.(md|txt))?$/i.test(entry));
  const owner = typeof author === 'object' ? author.name : author;
  return {
    title: `${name} (${version})`,
    licence: license,
    text: file
      ? fs.readFileSync(path.join(folder, file), 'utf8').trim()
      : [license, owner].filter(Boolean).join(', '),
  };
}

function listLicenses(folders: Iterable<string>): string {
  const notices = [...withDependencies(folders)].map(readNotice);
  return JSON.stringify(notices.sort((a, b) => a.title.localeCompare(b.title, 'en')));
}

/** Writes the licences of all packages whose code or files are in the app to `licenses.json`, for the settings. */
export function licenses(): Plugin {
  let root = '';
  return {
    name: 'licenses',
    configResolved: (config) => {
      root = config.root;
    },
    generateBundle(_, bundle) {
      const assets = Object.values(bundle).flatMap((output) =>
        output.type === 'asset' ? output.originalFileNames.map((name) => path.resolve(root, name)) : [],
      );
      const folders = [...this.getModuleIds(), ...assets].flatMap((id) => IN_PACKAGE.exec(id)?.[0] ?? []);
      this.emitFile({ type: 'asset', fileName: FILE, source: listLicenses(folders) });
    },
    // The development server has no bundle, so it lists all packages that the project names.
    configureServer(server) {
      server.middlewares.use(`/${FILE}`, (_, response) => {
        const names = Object.keys(readManifest(root).dependencies ?? {});
        response.setHeader('content-type', 'application/json');
        response.end(listLicenses(names.flatMap((name) => findPackage(name, root) ?? [])));
      });
    },
  };
}
