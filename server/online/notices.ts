import { type PushToken, userPath } from '../../shared/records/accounts';
import { type OnlineGame, onlineGames, onlineRoundPath } from '../../shared/records/online';
import { deleteField, field } from '../../shared/rules/changes';
import { toLog } from '../errors';
import type { Backend } from '../service';
import { getNews, type News } from './news';
import { getNewsText } from './newsTexts';

const MINUTE = 60;
const HOUR = 60 * MINUTE;
/** How long the push service keeps a notice for a device that is off, seconds. After that a live round is over. */
const LIFETIME = { live: 3 * MINUTE, rounds: 48 * HOUR };
/** Players are reminded to play only when the round is older than this, seconds. */
const TIME_TO_PLAY = 2 * HOUR;
/** How long a stopping process waits for notices that are being sent, ms. */
const LAST_PATIENCE = 3000;

/**
 * Notifies players of events in their games, if they want that and aren't looking at the app. `finish` waits for
 * notices that are being sent. A crash loses them, but players still see the events in their list of games.
 */
export function notifyPlayers({ documents, presence, limits, push, erasers }: Backend): {
  finish(): Promise<unknown>;
} {
  const onTheirWay = new Set<Promise<void>>();
  erasers.push(async (uid, { get, sql }) => {
    const account = await get(userPath(uid));
    await push.forget(sql, Object.keys(account?.pushTokens ?? {}));
  });

  documents.follow(onlineGames, (code, before, after) => {
    if (!before || !after) return;
    const news = getNews(before, after);
    if (news.length === 0) return;
    const sending = notify(code, after, news)
      .catch((error) => console.error('Players were not told:', error.message))
      .finally(() => onTheirWay.delete(sending));
    onTheirWay.add(sending);
  });

  async function notify(code: string, game: OnlineGame, news: News[]): Promise<void> {
    const absent = await presence.findAbsent(news.map(({ uid }) => uid));
    await Promise.all(
      news.map(async (each) => {
        if (!absent.includes(each.uid) || (each.kind === 'lastToPlay' && !(await isRoundOld(code)))) return;
        await notifyOne(code, game, each).catch((error) =>
          console.error('A player was not told:', error.message),
        );
      }),
    );
  }

  async function isRoundOld(code: string): Promise<boolean> {
    const round = await documents.get(onlineRoundPath(code, 'current'));
    return Date.now() / 1000 - (round?.created?.seconds ?? Infinity) > TIME_TO_PLAY;
  }

  async function notifyOne(code: string, { type }: OnlineGame, { uid, kind, name }: News): Promise<void> {
    const account = await documents.get(userPath(uid));
    const tokens = account?.pushTokens ?? {};
    if (!account?.notificationsEnabled || Object.keys(tokens).length === 0) return;
    const isAllowed = await limits.allows('noticesOfGame', { pair: `${code} ${uid}` });
    if (!isAllowed || !(await limits.allows('notices', { player: uid }))) return;

    const devices = await push.find(Object.keys(tokens));
    const delivery = { lifetime: LIFETIME[type], topic: code };
    const reach = async ([token, { language }]: [string, PushToken]): Promise<string[]> => {
      const notice = {
        id: `game ${code}`,
        ...getNewsText(kind, name, language),
        type: 'online_game',
        gameId: code,
      };
      const device = devices.get(token);
      return device && (await push.send(device, notice, delivery)) ? [] : [token];
    };
    const answers = await Promise.allSettled(Object.entries(tokens).map(reach));
    for (const answer of answers)
      if (answer.status === 'rejected') console.error('A player was not told:', toLog(answer.reason));
    await forget(
      uid,
      answers.flatMap((answer) => (answer.status === 'fulfilled' ? answer.value : [])),
    );
  }

  /** Removes devices that can't be reached any more from the account. */
  async function forget(uid: string, tokens: string[]): Promise<void> {
    if (tokens.length === 0) return;
    await documents.transaction(async ({ get, update }) => {
      if (!(await get(userPath(uid)))) return;
      const entries = tokens.map((token) => [field('pushTokens', token), deleteField]);
      await update(userPath(uid), Object.fromEntries(entries));
    });
  }

  return {
    finish: () =>
      Promise.race([
        Promise.all(onTheirWay),
        new Promise((resolve) => setTimeout(resolve, LAST_PATIENCE).unref()),
      ]),
  };
}
