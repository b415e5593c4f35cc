import { useFocusEffect } from '@react-navigation/core';
import { useCallback, useEffect, useRef } from 'react';
import { onBackKey } from './backKey';

/** Handles the back key while this screen is the top one. */
export function useBackHandler(handler: () => boolean) {
  const latest = useRef(handler);
  useEffect(() => {
    latest.current = handler;
  });
  useFocusEffect(useCallback(() => onBackKey(() => latest.current()), []));
}
