import { memo, type PointerEvent, useRef } from 'react';
import locationPin from '@/assets/pins/location_pin.svg?inline';
import locationPinResults from '@/assets/pins/location_pin_results.svg?inline';
import locationPinResultsTablet from '@/assets/pins/location_pin_results_tablet.svg?inline';
import locationPinTablet from '@/assets/pins/location_pin_tablet.svg?inline';
import optionPin from '@/assets/pins/option_pin.svg?inline';
import optionPinTablet from '@/assets/pins/option_pin_tablet.svg?inline';
import userPin from '@/assets/pins/user_pin.svg?inline';
import userPinRight from '@/assets/pins/user_pin_right.svg?inline';
import userPinRightTablet from '@/assets/pins/user_pin_right_tablet.svg?inline';
import userPinTablet from '@/assets/pins/user_pin_tablet.svg?inline';
import userPinWrong from '@/assets/pins/user_pin_wrong.svg?inline';
import userPinWrongTablet from '@/assets/pins/user_pin_wrong_tablet.svg?inline';
import { Test } from '@/core/build/testIdentifiers';
import { DeviceManager } from '@/core/DeviceManager';
import { AnnotationTypes } from '@/core/enumerations';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { MapConstants } from '@/core/geo/MapConstants';
import { isSame } from '../isSame';
import styles from './markers.module.css';

/** They come with the code: a pin shows with the tap that sets it, also the first one, and in a tunnel. */
const PICTURES: Partial<Record<AnnotationTypes, readonly [phone: string, tablet: string]>> = {
  [AnnotationTypes.PIN_OPTION]: [optionPin, optionPinTablet],
  [AnnotationTypes.PIN_USER]: [userPin, userPinTablet],
  [AnnotationTypes.PIN_USER_RIGHT]: [userPinRight, userPinRightTablet],
  [AnnotationTypes.PIN_USER_WRONG]: [userPinWrong, userPinWrongTablet],
  [AnnotationTypes.PIN_LOCATION_RESULTS]: [locationPinResults, locationPinResultsTablet],
};

/** In points. */
export const PIN_SIZE = DeviceManager.getDeviceResource({ width: 36, height: 50 }, { width: 50, height: 70 });

const LOOK = {
  ...PIN_SIZE,
  opacity: MapConstants.ANNOTATION_OPACITY,
};
/** From this many points on a touch is a drag, which moves the map. */
const DRAG = 10;

interface Props {
  annotation: MapAnnotation;
  onSelect?: (annotation: MapAnnotation) => void;
}

/** A pin. One that offers an answer can be tapped, the others let touches through to the map. */
export const PinAnnotation = memo(function PinAnnotation({ annotation, onSelect }: Props) {
  const start = useRef({ x: 0, y: 0 });
  const { type, uuid } = annotation;
  const [phone, tablet] = PICTURES[type] ?? [locationPin, locationPinTablet];
  const picture = <img src={DeviceManager.getDeviceResource(phone, tablet)} alt="" draggable={false} />;
  const testID = `${Test.ID.MAP_PIN}_${uuid}`;
  if (type !== AnnotationTypes.PIN_OPTION) {
    return (
      <div className={styles.pin} style={LOOK} data-testid={testID}>
        {picture}
      </div>
    );
  }

  const press = ({ clientX, clientY }: PointerEvent) => {
    start.current = { x: clientX, y: clientY };
  };
  const release = ({ clientX, clientY }: PointerEvent) => {
    const { x, y } = start.current;
    if (Math.abs(clientX - x) < DRAG && Math.abs(clientY - y) < DRAG) onSelect?.(annotation);
  };
  return (
    <button
      type="button"
      className={styles.pin}
      style={LOOK}
      data-testid={testID}
      tabIndex={-1}
      onPointerDown={press}
      onPointerUp={release}
    >
      {picture}
    </button>
  );
}, isSame);
