/*
 * Draws a round button with the Wikipedia picture on a dark, shadowed disc and leaves what a press
 * does to the caller.
 */
import type { CSSProperties } from 'react';
import wikipediaImage from '@/assets/wikipedia.svg';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { appStyles } from '@/kit/appStyles';
import { Button } from '@/kit/Button';

const { COLORS, HEIGHT, PADDING } = StyleConstants;

/**
 * A radius of half the width makes the frame a circle, so that the shadow follows the round
 * button.
 */
const frame: CSSProperties = {
  ...appStyles.shadowStandard,
  width: HEIGHT.LARGE_BUTTON,
  marginBottom: PADDING.MEDIUM,
  borderRadius: HEIGHT.LARGE_BUTTON / 2,
};
/** The picture fills the round button almost to its edge. */
const face: CSSProperties = { padding: 0 };

/** Opens the encyclopedia's article about a place. */
export function WikipediaButton({ onPress }: { onPress?: () => void }) {
  // The test id sits on the frame, not on the button within it. The picture has an empty `alt`
  // because the button's label already names it for screen readers.
  return (
    <div style={frame} data-testid={Test.ID.BUTTON_WIKIPEDIA}>
      <Button
        pill
        size="large"
        color={COLORS.DARK_OVERLAY}
        buttonStyle={face}
        onPress={onPress}
        accessibilityLabel="Wikipedia"
      >
        <img src={wikipediaImage} alt="" width={HEIGHT.BUTTON} height={HEIGHT.BUTTON} draggable={false} />
      </Button>
    </div>
  );
}
