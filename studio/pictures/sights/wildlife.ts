/*
 * Builds SVG markup for animals and an acacia as strings that can be put anywhere in a scene. The
 * drawing of an animal is put together once, while the module loads, and handed to `animal`, which
 * returns a function that only adds the place, the size and the direction. Shapes that come later
 * in a string cover earlier ones, so the giraffe, elephant, zebra and gnu begin with their legs,
 * whose upper ends then vanish under the body. The acacia is a plain function instead: it builds
 * its drawing on each call and takes a height, where 100 means the drawn size and 50 half of it.
 */
import { ball, body, lit, stamp } from '../ink';
import { at, circle, line, oval, path } from '../shapes';

/* Animals and plants that show where a sight lies. Each stands on the point 0,0, and animals look to the left. */

type Animal = (x: number, y: number, size?: number, turn?: 1 | -1) => string;

/**
 * `stamp` runs once for each animal, and the function it returns runs again for each place where
 * the animal is put. SVG applies the scale before the translation, so the point 0,0 under the feet
 * lands on `x`,`y` whatever the size. `turn` changes the sign of the horizontal scale only, so -1
 * mirrors the animal to look right and leaves it upright. With `x` 100, `y` 200, `size` 0.5 and
 * `turn` -1, the giraffe's eye at -34,-93 lands on 117,153.5. Line widths shrink and grow with
 * `size` too.
 */
const animal = (drawing: string): Animal => {
  const drawn = stamp(drawing);
  return (x, y, size = 1, turn = 1) =>
    `<g transform="translate(${x} ${y}) scale(${size * turn} ${size})">${drawn()}</g>`;
};

/** 100 high. */
export const giraffe = animal(
  line('M-16 0V-34M-8 0V-32M14 0V-36M21 0V-34', '#d99a45', 5) +
    path('M-22-36Q-24-50-16-56L-34-92-26-98Q-12-74 2-56Q26-52 24-34Q8-28-8-28T-22-36z', '#f6c566') +
    path('M-48-88Q-48-95-38-97L-28-101Q-20-97-25-90Q-34-84-44-84Q-48-85-48-88z', '#f6c566') +
    line('M-29-100L-28-107M-24-98L-21-104', '#8f5426', 2.5) +
    circle(-34, -93, 1.8, '#2f2430') +
    line('M24-46Q30-38 27-28', '#8f5426', 2.5) +
    [
      [-27, -86, 3],
      [-21, -76, 3.5],
      [-14, -66, 4],
      [-14, -50, 5],
      [-3, -46, 5],
      [8, -47, 5],
      [17, -42, 4],
      [2, -36, 4],
      [-12, -38, 4],
    ]
      .map(([x = 0, y = 0, r = 0]) => circle(x, y, r, '#b8692c'))
      .join(''),
);

/** 70 high. */
export const elephant = animal(
  path('M-26 0V-30H-12V0zM18 0V-30H33V0z', '#6f7d93') +
    path('M-14 0V-28H0V0zM30 0V-30H44V0z', '#8391a8') +
    path(
      'M-30-34Q-28-66 6-66Q46-66 46-28Q46-14 30-18H-10Q-28-18-30-34z',
      lit('#b5c0d2', '#8f9db4', '#6f7d93'),
    ) +
    path(
      'M-24-66Q-50-70-52-46Q-54-24-56-10Q-57-2-50-2T-44-12Q-42-32-30-32Q-16-36-14-54z',
      lit('#b5c0d2', '#8f9db4'),
    ) +
    path('M-22-64Q2-70 2-46Q0-28-14-26Q-26-36-22-64z', '#7585a0') +
    path('M-40-32Q-52-22-64-26Q-54-32-46-38z', '#fff6e2') +
    circle(-38, -50, 2.2, '#22304a') +
    line('M46-44Q52-34 49-22', '#6f7d93', 3),
);

/** 46 high. */
export const zebra = animal(
  line('M-13 0V-20M-7 0V-18M10 0V-20M15 0V-20', '#e9ecf2', 3.6) +
    path('M-17-22Q-18-32-10-33H12Q20-32 18-20Q8-15-8-16T-17-22z', '#fff') +
    path('M-16-24L-26-37-30-28Q-35-25-35-29L-27-43Q-22-47-17-42L-6-31z', '#fff') +
    line(
      'M-24-42L-14-32M-22-35L-18-39M-12-32V-18M-6-32V-17M0-32V-17M6-32V-18M12-32L14-20M-13-10H-14M11-10H14',
      '#28303f',
      2.6,
    ) +
    line('M18-30Q22-24 20-16', '#28303f', 2) +
    circle(-34, -28, 2, '#28303f'),
);

/** An African penguin, 60 high, seen from the front. */
export const penguin = animal(
  path('M-10-2H-2V2H-12zM2-2H10L12 2H2z', '#2b2f3a') +
    path(
      'M-17-6Q-24-34-12-46Q-12-60 0-60T12-46Q24-34 17-6Q0 4-17-6z',
      ball('#5d6a7d', '#2b3342', '#161c28'),
    ) +
    path('M-12-7Q-17-30-8-42Q0-47 8-42Q17-30 12-7Q0-1-12-7z', '#fff') +
    path('M-13-10Q-15-36 0-37T13-10L9-9Q11-32 0-32T-9-9z', '#2b3342') +
    path('M-9-50Q-9-44 0-43T9-50Q8-55 6-54Q4-48 0-48T-6-54Q-8-55-9-50z', '#fff') +
    line('M-16-36Q-26-26-23-14M16-36Q26-26 23-14', '#2b3342', 6) +
    path('M-2-52H3L-4-46z', '#161c28') +
    circle(-5, -52, 1.8, '#ff9aa8') +
    circle(6, -52, 1.8, '#ff9aa8'),
);

/** A ring-tailed lemur that sits with its tail up, 60 high. */
export const lemur = animal(
  line('M12-4Q34-8 30-34T40-62', '#f4f1f0', 9) +
    `<path d="M12-4Q34-8 30-34T40-62" fill="none" stroke="#2c2a36" stroke-width="9" stroke-dasharray="6 6" stroke-linecap="butt"/>` +
    path('M-14 0Q-18-22-6-34H8Q20-22 16 0z', lit('#cdc4c4', '#a29aa0', '#77707c')) +
    path('M-8 0Q-10-20-2-28Q8-20 6 0z', '#f4f1f0') +
    circle(-13, -50, 5.5, '#fff') +
    circle(11, -50, 5.5, '#fff') +
    oval(-1, -42, 14, 12, '#fff') +
    path('M-13-48Q-1-60 11-48Q-1-50-13-48z', '#8f8890') +
    circle(-7, -43, 4.6, '#2c2a36') +
    circle(5, -43, 4.6, '#2c2a36') +
    circle(-7, -43, 2.2, '#ffae2e') +
    circle(5, -43, 2.2, '#ffae2e') +
    oval(-1, -35, 4, 3.4, '#2c2a36'),
);

/** A gnu, 40 high. */
export const gnu = animal(
  line('M-14 0V-16M-8 0V-14M12 0V-16M17 0V-16', '#3f3a48', 3.4) +
    path('M-20-20Q-20-36-8-36Q10-34 20-28Q22-16 16-14H-10Q-20-14-20-20z', body('#8b8494', '#5f5968')) +
    path('M-14-34L-30-34Q-34-20-30-14H-26L-20-24z', '#4a4452') +
    line('M-31-35Q-38-36-36-42M-25-36Q-20-40-22-44', '#2b2733', 2.6) +
    line('M-24-14V-8M20-26Q24-18 21-10', '#2b2733', 2.6),
);

/** An acacia with the flat crown of the savanna. */
export const acacia = (x: number, y: number, h: number) =>
  at(
    x,
    y,
    stamp(
      line('M0 0Q-2-30-16-62M-4-28Q4-48 26-64M-8-44L-2-64', '#6b4427', 6) +
        path(
          'M-62-66Q-62-82-40-82Q-26-98 2-94Q28-100 42-84Q66-82 62-66Q34-58 0-62T-62-66z',
          lit('#a9cf55', '#5f9a35', '#38702f'),
        ),
    )(),
    h / 100,
  );
