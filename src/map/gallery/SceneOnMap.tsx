import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { Annotations } from '../Annotations';
import { Images } from '../Images';
import { Lines } from '../Lines';
import { SCENES } from './scenes';

/** Markers and lines of a scene. */
export function SceneOnMap({ name }: { name: string }) {
  const scene = SCENES[name];
  if (!scene) return null;
  return (
    <>
      <Images />
      <Lines features={scene.lines ?? []} />
      <Annotations annotations={scene.markers.filter((marker): marker is MapAnnotation => marker !== null)} />
    </>
  );
}
