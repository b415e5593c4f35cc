import generated from './stateLists.json';

type StateColors = Readonly<Record<string, number>>;

/**
 * The number of each state's colour, from 1 on, by the ids of `STATE_LISTS`. The build of the map tiles chooses them so
 * that neighbours differ.
 */
export const STATE_COLORS: Readonly<Record<string, StateColors | undefined>> = generated;

/**
 * The states of each map in their order. An id is a value of the map's state field; an empty id draws nothing.
 *
 * The lists of "adm1_code" ids follow from the map tiles, sorted by code unit. Only England begins out of order, with
 * "GBR-2105".
 */
export const STATE_LISTS: Readonly<Record<string, readonly string[] | undefined>> = {
  ...Object.fromEntries(Object.entries(generated).map(([map, colors]) => [map, Object.keys(colors)])),
  uk: [
    'South Western',
    'North Eastern',
    'Highlands and Islands',
    'Eastern',
    'North East',
    'South East',
    'East',
    'South West',
    'East Midlands',
    'Yorkshire and the Humber',
    'Greater London',
    'Northern Ireland',
    'East Wales',
    'North West',
    'West Wales and the Valleys',
    'West Midlands',
  ],
  usa: words(`
    MA MN MT ND HI ID WA AZ CA CO NV NM OR UT WY AR IA KS MO NE OK SD LA TX CT NH RI VT AL FL GA MS SC IL IN KY NC OH
    TN VA WI WV DE MD NJ NY PA ME MI AK`),
  italy: words(`
    IT-45 IT-42 IT-88 IT-52 IT-77 IT-78 IT-72 IT-67 IT-75 IT-82 IT-65 IT-62 IT-57 IT-55 IT-21 IT-23 IT-25 IT-36 IT-32
    IT-34`),
  japan: ['', ...words('JPN-CGK JPN-KYS JPN-SHK JPN-CHB JPN-HKK JPN-KIN JPN-KNT JPN-THO JPN-OKN')],
  mexico: [
    '',
    ...words(
      'BC BS CO CH DG SI SO ZA NL SL TM AG CL JA MI NA CM OA PU TB TL DF GJ GR HG MX MO QT VE CS QR YU',
    ),
  ],
  austria: words('VO BU ST KA OO SZ TR NO WI'),
};

function words(text: string): string[] {
  return text.trim().split(/\s+/);
}
