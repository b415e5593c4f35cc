/*
 * Merges the scenes of the country modules into one record and turns them into framed pictures. If
 * two countries used the same key, the later spread would silently replace the earlier scene.
 * Object.entries then walks the record, roundOnce moves the shared stroke attributes to an outer
 * group, and picture receives the result with the frame size. The list of place and markup is
 * built at load, and index.test.ts compares it with the packaged files character for character, so
 * a change in a drawing or a helper calls for new packaged files.
 */
import { picture } from '../ink';
import { algeria } from './algeria';
import { argentina } from './argentina';
import { australia } from './australia';
import { austria } from './austria';
import { belgium } from './belgium';
import { bolivia } from './bolivia';
import { brazil } from './brazil';
import { cambodia } from './cambodia';
import { canada } from './canada';
import { chile } from './chile';
import { china } from './china';
import { colombia } from './colombia';
import { costaRica } from './costaRica';
import { croatia } from './croatia';
import { cuba } from './cuba';
import { czechia } from './czechia';
import { denmark } from './denmark';
import { ecuador } from './ecuador';
import { egypt } from './egypt';
import { emirates } from './emirates';
import { ethiopia } from './ethiopia';
import { finland } from './finland';
import { france } from './france';
import { germany } from './germany';
import { ghana } from './ghana';
import { greece } from './greece';
import { guatemala } from './guatemala';
import { hungary } from './hungary';
import { iceland } from './iceland';
import { india } from './india';
import { indonesia } from './indonesia';
import { iran } from './iran';
import { ireland } from './ireland';
import { italy } from './italy';
import { jamaica } from './jamaica';
import { japan } from './japan';
import { jordan } from './jordan';
import { kenya } from './kenya';
import { madagascar } from './madagascar';
import { malaysia } from './malaysia';
import { mali } from './mali';
import { mexico } from './mexico';
import { mongolia } from './mongolia';
import { morocco } from './morocco';
import { myanmar } from './myanmar';
import { namibia } from './namibia';
import { nepal } from './nepal';
import { netherlands } from './netherlands';
import { newZealand } from './newZealand';
import { norway } from './norway';
import { panama } from './panama';
import { papuaNewGuinea } from './papuaNewGuinea';
import { peru } from './peru';
import { philippines } from './philippines';
import { poland } from './poland';
import { portugal } from './portugal';
import { romania } from './romania';
import { russia } from './russia';
import { saudiArabia } from './saudiArabia';
import { senegal } from './senegal';
import { singapore } from './singapore';
import { southAfrica } from './southAfrica';
import { southKorea } from './southKorea';
import { spain } from './spain';
import { sriLanka } from './sriLanka';
import { sweden } from './sweden';
import { switzerland } from './switzerland';
import { tanzania } from './tanzania';
import { thailand } from './thailand';
import { tunisia } from './tunisia';
import { turkey } from './turkey';
import { unitedKingdom } from './unitedKingdom';
import { unitedStates } from './unitedStates';
import { uzbekistan } from './uzbekistan';
import { vietnam } from './vietnam';

/* Famous sights by the key of their place. Players recognise the country by them. */

const SCENES: Readonly<Record<string, string>> = {
  ...algeria,
  ...argentina,
  ...australia,
  ...austria,
  ...belgium,
  ...bolivia,
  ...brazil,
  ...cambodia,
  ...canada,
  ...chile,
  ...china,
  ...colombia,
  ...costaRica,
  ...croatia,
  ...cuba,
  ...czechia,
  ...denmark,
  ...ecuador,
  ...egypt,
  ...emirates,
  ...ethiopia,
  ...finland,
  ...france,
  ...germany,
  ...ghana,
  ...greece,
  ...guatemala,
  ...hungary,
  ...iceland,
  ...india,
  ...indonesia,
  ...iran,
  ...ireland,
  ...italy,
  ...jamaica,
  ...japan,
  ...jordan,
  ...kenya,
  ...madagascar,
  ...malaysia,
  ...mali,
  ...mexico,
  ...mongolia,
  ...morocco,
  ...myanmar,
  ...namibia,
  ...nepal,
  ...netherlands,
  ...newZealand,
  ...norway,
  ...panama,
  ...papuaNewGuinea,
  ...peru,
  ...philippines,
  ...poland,
  ...portugal,
  ...romania,
  ...russia,
  ...saudiArabia,
  ...senegal,
  ...singapore,
  ...southAfrica,
  ...southKorea,
  ...spain,
  ...sriLanka,
  ...sweden,
  ...switzerland,
  ...tanzania,
  ...thailand,
  ...tunisia,
  ...turkey,
  ...unitedKingdom,
  ...unitedStates,
  ...uzbekistan,
  ...vietnam,
};

/**
 * The leading space separates the attributes from what stands before them, both in the g tag and
 * where they are cut out. The removal looks for exactly this text, so a shape that writes the two
 * attributes in another order or spacing keeps its own copy; it looks the same but saves nothing.
 * A stroke that sets neither attribute inherits both from the group and turns round too.
 */
const ROUND = ' stroke-linecap="round" stroke-linejoin="round"';

/** Most strokes have round ends. Setting that once for the whole picture makes the file a tenth smaller. */
const roundOnce = (scene: string) => `<g${ROUND}>${scene.replaceAll(ROUND, '')}</g>`;

/**
 * The frame of 360 by 240 is the space the scenes are drawn for, with 180 as the middle across.
 * Without as const the callback would return a plain array, and callers that destructure place and
 * markup would lose the fixed pair. The list follows the order in which the keys entered the
 * record.
 */
export const sights = Object.entries(SCENES).map(
  ([place, scene]) => [place, picture(360, 240, roundOnce(scene))] as const,
);
