import { faGlobe, faLink, type IconDefinition } from '@fortawesome/free-solid-svg-icons';
import { motion } from 'motion/react';
import { type CSSProperties, type MouseEvent, type ReactNode, type Ref, useMemo } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import control from '@/kit/control.module.css';
import { filled } from '@/kit/filled';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { Icon } from '@/kit/Icon';
import { pressFeedback } from '@/kit/pressFeedback';
import { ResultSign } from '@/kit/ResultSign';
import { StyledText } from '@/kit/StyledText';
import { PaperPlaneAnimation } from '@/map/PaperPlaneAnimation';
import { useContentSlide } from '@/map/useContentSlide';
import classes from './OptionsView.module.css';
import { getStyles } from './OptionsView.styles';

const { COLORS, FONTSIZE, GAME } = StyleConstants;

/** "other" is an option that is neither right nor chosen, once the answer is known. */
export type OptionState = 'open' | 'chosen' | 'right' | 'wrong' | 'other';

const STATE_COLORS: Readonly<Record<OptionState, string>> = {
  open: COLORS.PRIMARY,
  chosen: COLORS.SELF,
  right: COLORS.SUCCESS,
  wrong: COLORS.ERROR,
  other: '#4E5862',
};

/** The colour of the strip behind a button's second line. */
const shade = (color: string) => styleUtils.getGradientColor(COLORS.BLACK, color, 0.3);

/** One of the answers to choose from. */
export interface OptionButton {
  id: string;
  title: string;
  subtitle?: string | null;
  /** The flag in the size in which it is shown. */
  flag?: ReactNode;
  /** The country of a capital. */
  countryTitle?: string | null;
  /** The country that a territory belongs to. */
  dependency?: string | null;
  state: OptionState;
  /** Gets the click event, as effects start at its position. */
  onSelect?: (event: MouseEvent) => void;
}

export interface OptionsViewProps {
  buttons?: readonly OptionButton[];
  disabled?: boolean;
  /** Shown on a tab at the card's upper edge. */
  customQuestion?: string | null;
  /** Default true. A button without flag shows its title in any case. */
  showTitles?: boolean;
  showFlags?: boolean;
  /** False slides the options out; a paper plane flies in their place. */
  uiVisible?: boolean;
  /** Default true: new options slide in. */
  animateButtonsChange?: boolean;
  /** Default two when upright, else four. */
  buttonsPerRow?: number;
  /** Only for the test identifiers. */
  correctLocationId?: string | null;
  containerStyle?: CSSProperties;
  cardStyle?: CSSProperties;
  buttonStyle?: CSSProperties;
  /** Gets the card, which grows with its texts. */
  ref?: Ref<HTMLDivElement>;
}

/** The card with the answers of a multiple-choice question. */
export function OptionsView(props: OptionsViewProps) {
  const { buttons = [], buttonsPerRow, uiVisible, animateButtonsChange, customQuestion } = props;
  const insets = useSafeArea();
  const orientation = useOrientation();
  const styles = useMemo(
    () => getStyles(insets, orientation, buttonsPerRow),
    [insets, orientation, buttonsPerRow],
  );
  const ids = buttons.map(({ id }) => id);
  const slide = useContentSlide({
    locationId: ids.join(),
    uiVisible,
    animateLocationChange: animateButtonsChange,
  });
  const testIds = getTestIds(ids, props.correctLocationId);

  return (
    <div
      style={{ ...styles.container, ...props.containerStyle }}
      data-testid={buttons.length > 0 ? Test.ID.OPTIONS_VIEW : undefined}
    >
      <div
        ref={props.ref}
        style={{ ...styles.card, ...props.cardStyle }}
        tabIndex={-1}
        data-answers
        data-over-map
      >
        {uiVisible === false && (
          <div style={styles.plane}>
            <PaperPlaneAnimation />
          </div>
        )}
        {customQuestion && (
          <motion.div style={{ ...styles.question, ...slide }}>
            <StyledText size="s" numberOfLines={1}>
              {customQuestion}
            </StyledText>
          </motion.div>
        )}
        <motion.div style={{ ...styles.options, ...slide }}>
          {buttons.map((button, i) => (
            <div key={button.id} style={styles.cell} data-testid={testIds[i]}>
              <button
                type="button"
                className={`${control.control} ${classes.option}`}
                style={{
                  ...styles.button,
                  ...filled(STATE_COLORS[button.state]),
                  ...props.buttonStyle,
                }}
                disabled={props.disabled || uiVisible === false}
                onClick={button.onSelect}
                {...pressFeedback}
              >
                <OptionContent {...props} {...button} styles={styles} />
              </button>
              {(button.state === 'right' || button.state === 'wrong') && (
                <ResultSign isRight={button.state === 'right'} style={styles.sign} />
              )}
            </div>
          ))}
        </motion.div>
      </div>
    </div>
  );
}

/** Numbers the options, or names them as the right one and the wrong ones if the right one is known. */
function getTestIds(ids: readonly string[], correctId: string | null | undefined): string[] {
  const { OPTIONS_VIEW_BUTTON, OPTIONS_VIEW_BUTTON_CORRECT, OPTIONS_VIEW_BUTTON_WRONG } = Test.ID;
  if (!correctId) return ids.map((_, i) => `${OPTIONS_VIEW_BUTTON}_${i}`);
  const wrong = ids.filter((id) => id !== correctId);
  return ids.map((id) =>
    id === correctId ? OPTIONS_VIEW_BUTTON_CORRECT : `${OPTIONS_VIEW_BUTTON_WRONG}_${wrong.indexOf(id)}`,
  );
}

type ContentProps = Omit<OptionButton, 'onSelect'> &
  Pick<OptionsViewProps, 'showTitles' | 'showFlags'> & { styles: ReturnType<typeof getStyles> };

function OptionContent({ styles, ...option }: ContentProps) {
  const { flag, showFlags, showTitles = true } = option;
  const [icon, detail] = getDetail(option);
  return (
    <>
      {showFlags && flag && <div style={styles.flag}>{flag}</div>}
      {(showTitles || !flag) && (
        <div style={styles.texts}>
          <StyledText
            center
            size={GAME.SCORE_VIEW_OPTIONS_VIEW_TITLE_FONTSIZE}
            numberOfLines={detail ? 1 : 4}
            style={styles.title}
          >
            {option.title}
          </StyledText>
          {detail && (
            <div style={{ ...styles.detail, ...filled(shade(STATE_COLORS[option.state])) }}>
              {icon && <Icon icon={icon} size={FONTSIZE.SMALL} />}
              <StyledText
                center
                size={GAME.SCORE_VIEW_OPTIONS_VIEW_SUBTITLE_FONTSIZE}
                numberOfLines={1}
                style={styles.title}
              >
                {detail}
              </StyledText>
            </div>
          )}
        </div>
      )}
    </>
  );
}

type Detail = [icon: IconDefinition | null, text: string | null | undefined];

function getDetail({ countryTitle, dependency, subtitle }: Omit<OptionButton, 'onSelect'>): Detail {
  if (countryTitle) return [faGlobe, countryTitle];
  return dependency ? [faLink, dependency] : [null, subtitle];
}
