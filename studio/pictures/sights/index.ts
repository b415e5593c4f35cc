import { picture } from '../ink';
import { australia } from './australia';
import { brazil } from './brazil';
import { cambodia } from './cambodia';
import { canada } from './canada';
import { chile } from './chile';
import { china } from './china';
import { egypt } from './egypt';
import { emirates } from './emirates';
import { france } from './france';
import { germany } from './germany';
import { greece } from './greece';
import { india } from './india';
import { indonesia } from './indonesia';
import { italy } from './italy';
import { japan } from './japan';
import { mexico } from './mexico';
import { peru } from './peru';
import { russia } from './russia';
import { spain } from './spain';
import { thailand } from './thailand';
import { turkey } from './turkey';
import { unitedKingdom } from './unitedKingdom';
import { unitedStates } from './unitedStates';
import { vietnam } from './vietnam';

/* Famous sights by the key of their place: whoever knows a sight names it, so that it stands for its country. */

const SCENES: Readonly<Record<string, string>> = {
  ...australia,
  ...brazil,
  ...cambodia,
  ...canada,
  ...chile,
  ...china,
  ...egypt,
  ...emirates,
  ...france,
  ...germany,
  ...greece,
  ...india,
  ...indonesia,
  ...italy,
  ...japan,
  ...mexico,
  ...peru,
  ...russia,
  ...spain,
  ...thailand,
  ...turkey,
  ...unitedKingdom,
  ...unitedStates,
  ...vietnam,
};

const ROUND = ' stroke-linecap="round" stroke-linejoin="round"';

/** Most strokes have round ends: said once, it saves a tenth of the file. */
const roundOnce = (scene: string) => `<g${ROUND}>${scene.replaceAll(ROUND, '')}</g>`;

export const sights = Object.entries(SCENES).map(
  ([place, scene]) => [place, picture(360, 240, roundOnce(scene))] as const,
);
