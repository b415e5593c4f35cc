import { faGlobe, faLink, type IconDefinition } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties, ReactNode } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Icon } from '@/kit/Icon';
import { StyledText } from '@/kit/StyledText';
import type { LocationViewProps } from './LocationView';
import type { getStyles } from './LocationView.styles';

const { FONTSIZE } = StyleConstants;

interface Props extends LocationViewProps {
  styles: ReturnType<typeof getStyles>;
  /** Colour of the texts, which lie on the card itself. */
  color: string;
}

/** The place to find, and a row for each further thing that is known of it. */
export function LocationTitle({ styles, color, ...props }: Props) {
  const { showTitle, showQuestion, showFlag, titleIcon, countryTitle, subtitle, dependency } = props;
  const title = (
    <StyledText center size="l" color={color} numberOfLines={1}>
      {props.title}
    </StyledText>
  );
  const icon = titleIcon && (
    <span data-testid="lv_title_icon">
      <Icon icon={titleIcon} size={FONTSIZE.TITLE} color={color} />
    </span>
  );
  return (
    <div style={styles.column} aria-live="polite">
      {showTitle && showFlag && (
        <div style={styles.title}>
          <div style={styles.flag}>{props.flag}</div>
          {title}
        </div>
      )}
      {showTitle && !showFlag && (
        <div style={styles.title} data-testid={Test.ID.LOCATION_VIEW_TITLE}>
          {icon}
          {title}
        </div>
      )}
      {showQuestion && (
        <div style={styles.title}>
          {icon}
          {props.questionContent ?? (
            <StyledText center size="l" color={color} numberOfLines={2}>
              {props.customQuestion}
            </StyledText>
          )}
        </div>
      )}
      {countryTitle && (
        <DetailRow style={styles.dark} icon={faGlobe}>
          {countryTitle}
        </DetailRow>
      )}
      {subtitle && subtitle !== countryTitle ? (
        <DetailRow style={styles.dark}>{subtitle}</DetailRow>
      ) : (
        props.reserveSubtitle && <DetailRow style={{ ...styles.dark, opacity: 0 }}>{'\u00a0'}</DetailRow>
      )}
      {dependency && showTitle && (
        <DetailRow style={styles.dark} icon={faLink}>
          {dependency}
        </DetailRow>
      )}
    </div>
  );
}

interface DetailProps {
  style: CSSProperties;
  icon?: IconDefinition;
  children: ReactNode;
}

function DetailRow({ style, icon, children }: DetailProps) {
  return (
    <div style={style}>
      {icon && <Icon icon={icon} size={FONTSIZE.SMALL} />}
      <StyledText center size="s" numberOfLines={1}>
        {children}
      </StyledText>
    </div>
  );
}
