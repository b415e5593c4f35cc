// Runs in the browser, for map.spec.ts: a screen with a map of three rectangular countries.
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import {
  type Camera,
  Layer,
  type MapHandle,
  MapMarker,
  MapView,
  type Movement,
  type Point,
  type Position,
  type Press,
  readMapFilesWith,
  Source,
} from '@/platform/map-view';
import { boxTile } from './boxTile';

interface Screen {
  /** The name of the style. */
  style: string;
  camera?: Camera;
  active: boolean;
  /** The style of a second map, on a screen that covers this one. */
  front: string | null;
  /** The map moves to each pressed point. */
  follows: boolean;
  /** The name of the highlighted country. */
  highlighted: string;
  markers: { name: string; at: Position; touchable?: boolean }[];
}

const WORLD = boxTile({ West: [-100, -40, -20, 50], Middle: [-15, -5, 15, 25], East: [20, -40, 100, 50] });

let screen: Screen = {
  style: 'red',
  active: true,
  front: null,
  follows: false,
  highlighted: '',
  markers: [],
};
let map: MapHandle | null = null;
let events: string[] = [];
let tilesRead = 0;
const root = createRoot(document.body);

readMapFilesWith(async (path) => {
  tilesRead++;
  if (path.startsWith('/late/')) return new Promise(() => {});
  if (path.startsWith('/broken/1/')) return WORLD.slice(0, WORLD.byteLength / 2);
  return WORLD.slice(0);
});

/**
 * The styles are "red", "blue", "bad" with invalid layers, "broken" with invalid tiles, "late" with other layers and
 * tiles that never arrive.
 */
function writeStyle(name: string): string {
  const areas = { source: 'areas', 'source-layer': 'areas', type: 'fill' };
  const bad = [
    { ...areas, id: 'colourless', paint: { 'fill-color': '' } },
    { ...areas, id: 'land', paint: { 'fill-color': 'black' } },
    { ...areas, id: 'filtered by nothing', filter: ['==', 'name', null] },
  ];
  const sea = { id: 'sea', type: 'background', paint: { 'background-color': 'lightblue' } };
  const late = { type: 'vector', tiles: ['file:///late/{z}/{x}/{y}.pbf'], maxzoom: 0 };
  const [folder, maxzoom] = name === 'broken' ? ['broken', 1] : ['tiles', 0];
  const land = [
    { ...areas, id: 'land', paint: { 'fill-color': name === 'blue' ? 'darkblue' : 'darkred' } },
    { ...areas, id: `coast ${name}`, type: 'line', paint: { 'line-color': 'white' } },
    { ...areas, id: 'highlight', filter: ['==', 'name', 'nobody'], paint: { 'fill-color': 'gold' } },
  ];
  return JSON.stringify({
    version: 8,
    sources: { areas: { type: 'vector', tiles: [`file:///${folder}/{z}/{x}/{y}.pbf`], maxzoom }, late },
    layers: [
      sea,
      ...(name === 'late' ? [{ ...areas, id: 'late', source: 'late' }] : land),
      ...(name === 'bad' ? bad : []),
    ],
  });
}

export function show(changes: Partial<Screen>): void {
  screen = { ...screen, ...changes };
  flushSync(() => root.render(<TestScreen />));
}

function TestScreen() {
  return (
    <div style={{ position: 'fixed', inset: 0 }}>
      <MapView
        ref={(handle) => {
          map = handle;
        }}
        style={writeStyle(screen.style)}
        camera={screen.camera}
        active={screen.active && !screen.front}
        testID="map"
        onPress={recordPress}
        onRegionWillChange={({ byUser }) => events.push(byUser ? 'moved by the player' : 'moved')}
        onStyleLoaded={() => events.push('style')}
        onMapLoaded={() => events.push('picture')}
        onLayout={() => events.push('layout')}
      >
        <Source id="areas">
          <Layer id="highlight" type="fill" filter={['==', 'name', screen.highlighted]} />
        </Source>
        {screen.markers.map(({ name, at, touchable }) => (
          <MapMarker key={name} at={at} touchable={touchable}>
            <button
              type="button"
              style={{ width: 40, height: 40 }}
              onClick={() => events.push(`click ${name}`)}
            >
              {name}
            </button>
          </MapMarker>
        ))}
      </MapView>
      {screen.front && (
        <MapView
          style={writeStyle(screen.front)}
          onStyleLoaded={() => events.push('style in front')}
          onMapLoaded={() => events.push('picture in front')}
        />
      )}
    </div>
  );
}

function recordPress({ point, coordinate }: Press): void {
  const [area] = map?.queryAtPoint(point, ['land']) ?? [];
  events.push(`press ${area?.properties.name ?? 'sea'}`);
  if (screen.follows) map?.move({ center: coordinate }, { duration: 200 });
}

/** Returns the events since the last call. */
export function takeEvents(): string[] {
  const taken = events;
  events = [];
  return taken;
}

export const hasHappened = (what: string) => events.includes(what);
export const countTiles = () => tilesRead;
export const move = (camera: Camera, how?: Movement) => map?.move(camera, how);
/** Moves the map as soon as the window is resized, before the map itself has its new size. */
export const moveWhenTurned = (camera: Camera) =>
  window.addEventListener('resize', () => map?.move(camera), { once: true });
export const bounds = () => map?.visibleBounds()?.map(Math.round);
export const pointOf = (position: Position) => map?.project(position)?.map(Math.round);
export const layersAt = (point: Point) => map?.queryAtPoint(point).map(({ layer }) => layer);
export const countStills = () => document.querySelectorAll('.map-view-still').length;
export const countContexts = () => document.querySelectorAll('.maplibregl-canvas').length;

export function loseContext(): void {
  const canvas = document.querySelector<HTMLCanvasElement>('.maplibregl-canvas');
  canvas?.getContext('webgl2')?.getExtension('WEBGL_lose_context')?.loseContext();
}
