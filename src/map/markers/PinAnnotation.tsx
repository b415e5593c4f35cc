import { memo } from 'react';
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

/** Bundled with the code, so that the first pin shows at once, even without a network. */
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
/** A pin, whose tip is at its place. */
export const PinAnnotation = memo(function PinAnnotation({ annotation }: { annotation: MapAnnotation }) {
  const { type, uuid } = annotation;
  const [phone, tablet] = PICTURES[type] ?? [locationPin, locationPinTablet];
  return (
    <div className={styles.pin} style={LOOK} data-testid={`${Test.ID.MAP_PIN}_${uuid}`}>
      <img
        className={type === AnnotationTypes.PIN_OPTION ? undefined : styles.landing}
        src={DeviceManager.getDeviceResource(phone, tablet)}
        alt=""
        draggable={false}
      />
    </div>
  );
}, isSame);
