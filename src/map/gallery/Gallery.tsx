import { useEffect, useRef, useState } from 'react';
import { GameMode, MapVersion, ResultStatus } from '@/core/enumerations';
import type { MapCamera } from '@/core/geo/MapCamera';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapUtils } from '@/core/geo/MapUtils';
import { MapSettings } from '@/core/settings/MapSettings';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { MapView } from '@/platform/map-view';
import { LocationView } from '../LocationView';
import { MapStyleFactory } from '../MapStyleFactory';
import { CHOICES, type Choice, readCamera, readChoice, toCategoryKind } from './choice';
import { SceneOnMap } from './SceneOnMap';
import { SCENES } from './scenes';

const PADDING = { paddingTop: 50, paddingRight: 20, paddingBottom: 20, paddingLeft: 20 };

const fixedCamera = readCamera(window.location.search);

interface Picture {
  style: string;
  camera: MapCamera;
}

/** One map, with controls for everything that can be chosen about it. */
export function Gallery() {
  const [choice, setChoice] = useState(() => readChoice(window.location.search));
  const [picture, setPicture] = useState<Picture | null>(null);
  const [drawn, setDrawn] = useState<Picture | null>(null);
  const factory = useRef<MapStyleFactory>(null);

  useEffect(() => {
    window.history.replaceState(null, '', `?${new URLSearchParams(choice)}`);
    factory.current ??= new MapStyleFactory();
    setPicture(draw(factory.current, choice));
  }, [choice]);

  return (
    <div className="gallery" data-drawn={picture !== null && picture === drawn}>
      {picture && (
        <MapView style={picture.style} camera={picture.camera} onMapLoaded={() => setDrawn(picture)}>
          <SceneOnMap name={choice.scene} />
        </MapView>
      )}
      {choice.scene !== 'none' && <LocationView {...SCENES[choice.scene]?.card} />}
      <nav className="gallery-bar">
        {Object.entries(CHOICES).map(([name, options]) => (
          <select
            key={name}
            aria-label={name}
            value={choice[name as keyof Choice]}
            onChange={({ target }) => setChoice({ ...choice, [name]: target.value })}
          >
            {options.map((option) => (
              <option key={option}>{option}</option>
            ))}
          </select>
        ))}
      </nav>
    </div>
  );
}

function draw(factory: MapStyleFactory, choice: Choice): Picture {
  const style = writeStyle(factory, choice);
  return { style, camera: fixedCamera ?? MapUtils.getMapCameraForZoomInfo(factory.getZoomInfo(), PADDING) };
}

function writeStyle(factory: MapStyleFactory, choice: Choice): string {
  const { mapType, categoryType, customType, isPlaceCategory } = toCategoryKind(choice);
  const category =
    QVStaticCategory.getAll().items.find(
      (each) => each.mapType === mapType && each.categoryType === categoryType,
    ) ?? null;
  const look = Object.entries(MapVersion).find(([name]) => name === choice.look)?.[1] ?? MapVersion.PLAIN;
  MapSettings.setMapVersion(look);

  if (choice.kind === 'dashboard') return factory.getDashboardStyleForCategory(category, GameMode.LEARN);
  if (choice.kind === 'results') {
    const statuses = Object.values(ResultStatus);
    const results = (category?.locations ?? []).map((location, at) => ({
      uuid: location.uuid,
      location,
      category,
      resultStatus: statuses[at % statuses.length],
    }));
    return factory.getResultsStyle(category, results);
  }
  const theme = { settings: { mapVersion: look }, colors: MapConstants.getDefaultMapColors(look) };
  factory.qvStaticCategory = null;
  return category
    ? factory.getStyleForCategory(category, theme)
    : factory.getStyle(mapType, categoryType, isPlaceCategory, theme, customType);
}
