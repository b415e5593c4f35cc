// @vitest-environment happy-dom
import { render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { AnnotationTypes, ResultStatus } from '@/core/enumerations';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { MapUtils } from '@/core/geo/MapUtils';
import type { MapMarkerProps } from '@/platform/map-view';
import { Annotations } from './Annotations';

const drawn = vi.hoisted(() => vi.fn());

vi.mock('@/platform/map-view', () => ({
  MapMarker: ({ at, zIndex, opacity, touchable = false, children }: MapMarkerProps) => {
    drawn(at);
    return (
      <div data-testid="marker" data-look={`${at[0]}/${at[1]} ${zIndex} ${opacity} ${touchable}`}>
        {children}
      </div>
    );
  },
}));

afterEach(() => {
  drawn.mockClear();
});

const at = (latitude: number, longitude = 5) => ({ latitude, longitude });
const result = (uuid: string, latitude: number, title = uuid): MapAnnotation => ({
  uuid,
  type: AnnotationTypes.RESULT,
  coordinate: at(latitude),
  resultStatus: ResultStatus.RIGHT,
  locationTitle: title,
  flag: <i title="flag" />,
});
const looks = () => screen.getAllByTestId('marker').map((marker) => marker.dataset.look);

test('each marker once, the southern ones on top, names of places nearby below all', () => {
  const nearby: MapAnnotation = {
    uuid: 'near',
    type: AnnotationTypes.SMALL_LOCATION,
    coordinate: at(20),
    locationTitle: 'Near',
  };
  const markers = [
    result('south', 10),
    result('north', 50),
    nearby,
    result('north', 30),
    result('level', 50),
  ];
  render(<Annotations annotations={markers} />);
  expect(looks()).toEqual([
    '5/50 1000 1 false',
    '5/50 1001 1 false',
    '5/20 902 1 false',
    '5/10 1003 1 false',
  ]);
});

test('a new list draws only the markers that say something else', () => {
  const { rerender } = render(<Annotations annotations={[result('a', 30), result('b', 20)]} />);
  drawn.mockClear();
  rerender(<Annotations annotations={[result('a', 30), result('b', 20, 'New name')]} />);
  expect(drawn.mock.calls).toEqual([[[5, 20]]]);
  expect(screen.getByText('New name')).toBeTruthy();
});

test('players with one answer are named from the nearest to the farthest', () => {
  const players = [
    { userId: '1', username: 'Far', distance: 1200 },
    { userId: '2', username: 'Near', distance: 300 },
    { userId: '3', username: 'Middle', distance: 800 },
  ];
  const marker = MapUtils.getMultiplayerResultAnnotation('g', ResultStatus.DISTANCE, 'Paris', at(1), players);
  render(<Annotations annotations={marker ? [marker] : []} />);
  expect(screen.getByTestId('marker').textContent).toBe('NearMiddleFarParis');
});

test('of a whole class with one answer the first are named, and the others counted', () => {
  const players = Array.from({ length: 30 }, (_, i) => ({ userId: `${i}`, username: `P${i} `, distance: 0 }));
  const marker = MapUtils.getMultiplayerResultAnnotation('g', ResultStatus.RIGHT, 'Paris', at(1), players);
  render(<Annotations annotations={marker ? [marker] : []} />);
  expect(screen.getByTestId('marker').textContent).toBe('P0 P1 P2 P3 P4 +25Paris');
});
