import { afterEach, expect, test, vi } from 'vitest';
import { getNameLocale, inReadersScript, loadReadersScript } from './chineseScript';

afterEach(() => vi.unstubAllGlobals());

// Sierra Leone, Mali, Maryland, cities in Nigeria, Istanbul, Lake Chad
const NAMES = ['塞拉利昂', '马里', '马里兰州', '尼日利亚城市', '伊斯坦布尔', '乍得湖'];

test.each([
  [['zh-TW'], 'zh-TW', ['獅子山', '馬利', '馬里蘭州', '奈及利亞城市', '伊斯坦堡', '查德湖']],
  [['en-GB', 'zh-Hant'], 'zh-TW', ['獅子山', '馬利', '馬里蘭州', '奈及利亞城市', '伊斯坦堡', '查德湖']],
  [['zh-Hant-HK'], 'zh-HK', ['塞拉利昂', '馬里', '馬里蘭州', '尼日利亞城市', '伊斯坦布爾', '乍得湖']],
  [['zh-CN', 'zh-TW'], 'zh', NAMES],
  [['en'], 'zh', NAMES],
])('Chinese names for a reader of %j', async (languages, locale, names) => {
  vi.stubGlobal('navigator', { languages });
  await loadReadersScript();
  expect(NAMES.map((name) => inReadersScript(name, 'zh'))).toEqual(names);
  expect(getNameLocale('zh')).toBe(locale);
  expect(inReadersScript('台湾', 'ja')).toBe('台湾');
});
