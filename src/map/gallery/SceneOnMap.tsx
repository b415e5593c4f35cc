import { useState } from 'react';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { Annotations } from '../Annotations';
import { Images } from '../Images';
import { Lines } from '../Lines';
import { SCENES } from './scenes';

/** Markers and lines of a scene. A tapped option pin goes. */
export function SceneOnMap({ name }: { name: string }) {
  const [taken, setTaken] = useState<readonly string[]>([]);
  const scene = SCENES[name];
  if (!scene) return null;
  const markers = scene.markers.filter(
    (marker): marker is MapAnnotation => marker !== null && !taken.includes(marker.uuid),
  );
  return (
    <>
      <Images />
      <Lines features={scene.lines ?? []} />
      <Annotations annotations={markers} onSelectPinAnnotation={({ uuid }) => setTaken([...taken, uuid])} />
    </>
  );
}
