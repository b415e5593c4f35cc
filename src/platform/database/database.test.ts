import { expect, it } from 'vitest';
import { dataClass, float, floats, int, inverse, link, links, openDatabase, text, texts } from './index';

class Place extends dataClass({
  name: 'Place',
  primaryKey: 'uuid',
  fields: {
    uuid: text(),
    title: text().orNull,
    lat: float(),
    outline: floats(),
    tags: texts(),
    capital: link<Place>('Place'),
    groups: inverse<Group>('Group', 'places'),
  },
}) {
  get label(): string {
    return `${this.title} in ${this.groups.map((group) => group.uuid).join()}`;
  }
}

class Group extends dataClass({
  name: 'Group',
  primaryKey: 'uuid',
  indexes: [['count']],
  fields: { uuid: text(), count: int(), places: links<Place>('Place') },
}) {}

it('types', async () => {
  const db = await openDatabase({ classes: [Place, Group], schemaVersion: 1 });
  const group = db.write(() => {
    const place = db.create(Place, { uuid: 'a', title: 'A', lat: 0.1 });
    return db.create(Group, { uuid: 'g', places: [place], count: 2 });
  });
  const places: readonly Place[] = group.places;
  const title: string | null = places[0].title;
  expect(title).toBe('A');
  expect(places[0].label).toBe('A in g');
  expect(db.all(Group).where({ count: { gt: 1 } }).first?.places[0].capital?.label).toBe(undefined);
  // @ts-expect-error
  const wrong: number = group.uuid;
  expect(wrong).toBe('g');
});
