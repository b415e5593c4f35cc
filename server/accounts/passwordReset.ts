import { type Context, Hono } from 'hono';
import { html } from 'hono/html';
import { secureHeaders } from 'hono/secure-headers';
import type { Backend, Pages } from '../service';
import type { Account, Accounts } from './accounts';
import type { Mailer } from './mail';
import { hashPassword, isLongEnough } from './passwords';
import { type ResetLanguage, resetTexts, toLanguage } from './resetTexts';
import { hashToken, makeToken, type Sessions } from './sessions';

/**
 * Minutes for which links work: the link for a forgotten password, and the one that returns an account to its old
 * address.
 */
const [LIFE, LONG_LIFE] = [60, 7 * 24 * 60];
const PATH = '/newPassword';
/** For so long a link gives the same answer to the same password, ms. */
const REPEATED = 60_000;

type Owner = Pick<Account, 'uid' | 'email'>;

/** Mails a link for a new password, and serves the page that it opens. */
export function createPasswordReset(
  { database, documents, settings }: Backend,
  accounts: Accounts,
  sessions: Sessions,
  mailer: Mailer,
) {
  /** With `email` the account also gets that address back. */
  async function makeLink(uid: string, language: ResetLanguage, minutes: number, email?: string) {
    const token = makeToken();
    await database.query(
      `insert into password_resets (token, uid, until, email)
        values ($1, $2, now() + make_interval(mins => $3), $4)`,
      [hashToken(token), uid, minutes, email ?? null],
    );
    return `${settings.webAddress}/api${PATH}?language=${language}&token=${token}`;
  }

  async function sendLink({ uid, email }: Owner, language: string): Promise<void> {
    const code = toLanguage(language);
    const { subject, mail } = resetTexts[code];
    const link = await makeLink(uid, code, LIFE);
    await mailer.send({ to: email, subject, text: mail.replace('{{link}}', link) });
  }

  /**
   * Tells the old address that the account has a new one, in case a thief changed it. The mail contains nothing that
   * the account's user wrote.
   */
  async function sendWayBack({ uid, email }: Owner, language?: string): Promise<void> {
    const code = toLanguage(language);
    const { movedSubject, movedMail } = resetTexts[code];
    const link = await makeLink(uid, code, LONG_LIFE, email);
    await mailer.send({ to: email, subject: movedSubject, text: movedMail.replace('{{link}}', link) });
  }

  /** Stores the new password for the account of this link. A link works once. */
  async function savePassword(token: string, hashed: string): Promise<boolean> {
    const uid = await documents.transaction(async (transaction) => {
      const { sql } = transaction;
      const [row] = await sql.query<{ uid: string; email: string | null; until: Date }>(
        'delete from password_resets where token = $1 and until > now() returning uid, email, until',
        [hashToken(token)],
      );
      if (!row) return null;
      if (row.email) {
        // Older links stay: a thief who changes the address twice must not end the owner's link.
        await sql.query('delete from password_resets where uid = $1 and until > $2', [row.uid, row.until]);
        await accounts.changeEmail(transaction, row.uid, row.email);
      }
      await accounts.changePassword(sql, row.uid, hashed);
      await sessions.closeAll(sql, row.uid);
      return row.uid;
    });
    if (uid) sessions.notifyDevices(uid);
    return uid !== null;
  }

  const isValid = async (token: string) =>
    (
      await database.query('select 1 from password_resets where token = $1 and until > now()', [
        hashToken(token),
      ])
    ).length > 0;

  /** What links have just saved. Whoever presses the button twice sees only the answer to the second time. */
  const saved = new Set<string>();

  const pages: Pages = new Hono();
  pages.use(
    PATH,
    secureHeaders({
      // The page's address contains the token, so the browser must not send it to other sites.
      referrerPolicy: 'no-referrer',
      contentSecurityPolicy: {
        defaultSrc: ["'none'"],
        styleSrc: ["'unsafe-inline'"],
        formAction: ["'self'"],
      },
    }),
  );
  pages.get(PATH, async (c) => {
    const language = toLanguage(c.req.query('language'));
    if (await isValid(c.req.query('token') ?? '')) return showForm(c, language);
    return showText(c, language, resetTexts[language].expired);
  });
  pages.post(PATH, async (c) => {
    const language = toLanguage(c.req.query('language'));
    const { tooShort, busy, done, expired } = resetTexts[language];
    const token = c.req.query('token') ?? '';
    const written = new URLSearchParams(c.get('body')).get('password') ?? '';
    const password = written.trim().slice(0, 200);
    const attempt = hashToken(`${token} ${password}`);
    const answer = () => showText(c, language, saved.has(attempt) ? done : expired);
    // Checks the link before hashing the password, which is slow.
    if (!(await isValid(token))) return answer();
    if (!isLongEnough(password)) return showForm(c, language, tooShort);
    const hashed = await hashPassword(password, c.get('address')).catch(() => null);
    if (!hashed) return showForm(c, language, busy);
    if (await savePassword(token, hashed)) {
      saved.add(attempt);
      setTimeout(() => saved.delete(attempt), REPEATED).unref();
    }
    return answer();
  });

  return { sendLink, sendWayBack, pages };
}

const STYLE = `
  body { margin: 0; min-height: 100vh; display: grid; place-items: center; background: #f2f4f7; color: #2b3440;
    font: 600 18px/1.5 system-ui, sans-serif }
  main { box-sizing: border-box; width: min(100%, 420px); padding: 24px }
  h1 { font-size: 26px }
  input, button { box-sizing: border-box; width: 100%; height: 52px; margin-top: 12px; border-radius: 26px; border: 0;
    padding: 0 20px; font: inherit }
  button { background: #1f7fd1; color: white; font-weight: 800 }
  [role=alert] { color: #b3261e }`;

const showPage = (c: Context, language: ResetLanguage, content: ReturnType<typeof html>) =>
  c.html(html`<!doctype html>
    <html lang="${language}">
      <meta name="viewport" content="width=device-width" />
      <title>Orbisle</title>
      <style>${STYLE}</style>
      <main>
        <h1>${resetTexts[language].title}</h1>
        ${content}
      </main>
    </html>`);

const showText = (c: Context, language: ResetLanguage, text: string) =>
  showPage(c, language, html`<p role="status">${text}</p>`);

function showForm(c: Context, language: ResetLanguage, error?: string) {
  const { password, button } = resetTexts[language];
  return showPage(
    c,
    language,
    html`<form method="post">
      <label>
        ${password}
        <input name="password" type="password" autocomplete="new-password" required autofocus />
      </label>
      ${error ? html`<p role="alert">${error}</p>` : ''}
      <button>${button}</button>
    </form>`,
  );
}
