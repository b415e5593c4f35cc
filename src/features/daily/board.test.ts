import { expect, test } from 'vitest';
import { getBoard, getExcerpt } from './board';

const entry = (uid: string, score: number) => ({ uid, score, displayName: uid });
const listed = (count: number) => Array.from({ length: count }, (_, i) => entry(`p${i + 1}`, 5000 - 10 * i));
const manifest = (entries: ReturnType<typeof listed>) => ({
  date: '2031-05-09',
  targets: [],
  leaderboard: { entries },
});
const reached = (rank: number, score: number) => ({ rank, score, msTotal: 1 });

const show = (day: Parameters<typeof getBoard>[0]) => {
  const { top, around } = getExcerpt(getBoard(day, 'me'));
  const names = [...top, ...around].map(({ rank, uid, isOwn }) => `${rank}${isOwn ? ' me' : ` ${uid}`}`);
  return names.join(', ');
};

test.each<[string, Parameters<typeof getBoard>[0], string]>([
  [
    'stands at the rank of now, not at that of the submission',
    {
      manifest: manifest([entry('cem', 3630), entry('me', 1045)]),
      serverResult: null,
      todayHistory: reached(1, 1045),
    },
    '1 cem, 2 me',
  ],
  [
    'is there before the server lists them, behind a faster one with the same points',
    {
      manifest: manifest([entry('cem', 3630), entry('bo', 1045), entry('di', 1045), entry('ed', 9)]),
      serverResult: null,
      todayHistory: reached(3, 1045),
    },
    '1 cem, 2 bo, 3 me, 4 di, 5 ed',
  ],
  [
    'is the first of the day',
    { manifest: manifest([]), serverResult: null, todayHistory: reached(1, 800) },
    '1 me',
  ],
  [
    'is shown with those around, once',
    {
      manifest: manifest([...listed(8), entry('me', 4925), ...listed(30).slice(8)]),
      serverResult: null,
      todayHistory: reached(9, 4925),
    },
    '1 p1, 2 p2, 3 p3, 4 p4, 5 p5, 6 p6, 7 p7, 8 p8, 9 me, 10 p9, 11 p10, 12 p11',
  ],
  [
    'is found beyond the hundred who are listed',
    {
      manifest: manifest(listed(100)),
      serverResult: { aroundMe: [entry('up', 300), entry('me', 290), entry('low', 280)], aroundMeRank: 204 },
      todayHistory: reached(204, 290),
    },
    '1 p1, 2 p2, 3 p3, 4 p4, 5 p5, 6 p6, 7 p7, 203 up, 204 me, 205 low',
  ],
  [
    'is found beyond the list that others have pushed them off',
    { manifest: manifest(listed(100)), serverResult: null, todayHistory: reached(80, 3990) },
    '1 p1, 2 p2, 3 p3, 4 p4, 5 p5, 6 p6, 7 p7, 101 me',
  ],
  [
    'keeps their rank while only an old list is known',
    { manifest: manifest(listed(2)), serverResult: null, todayHistory: reached(50, 2000) },
    '1 p1, 2 p2, 50 me',
  ],
  ["hasn't played", { manifest: manifest(listed(2)), serverResult: null, todayHistory: null }, '1 p1, 2 p2'],
])('the player %s', (_, day, shown) => expect(show(day)).toBe(shown));
