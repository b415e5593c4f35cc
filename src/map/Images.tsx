import userPin from '@/assets/pins/user_pin.svg';
import userPinTablet from '@/assets/pins/user_pin_tablet.svg';
import { Images as MapImages } from '@/platform/map-view';

const PINS = { user_pin: userPin, user_pin_tablet: userPinTablet };

/** The player's pin, for layers that draw it by name. */
export function Images() {
  return <MapImages images={PINS} />;
}
