import { faArrowLeft } from '@fortawesome/free-solid-svg-icons';
import type { ReactNode } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import classes from './AccountSheet.module.css';

const { COLORS, CORNER_RADIUS_TILE } = StyleConstants;

/** Gives fields the same shape as the rows of the main page. */
export const inputStyle = { borderRadius: CORNER_RADIUS_TILE };

interface Props {
  title: string;
  onBack: () => void;
  backTestID: string;
  children: ReactNode;
}

/** A page of the account sheet with a back button, a title and fields. */
export function EditPage({ title, onBack, backTestID, children }: Props) {
  return (
    <>
      <header className={classes.top}>
        <Touchable
          onPress={onBack}
          accessibilityLabel={localizedString('account_back')}
          testID={backTestID}
          style={{ alignSelf: 'flex-start' }}
        >
          <span className={classes.round} style={{ backgroundColor: COLORS.WHITE }}>
            <Icon icon={faArrowLeft} size={18} color={COLORS.DARK_TEXT} />
          </span>
        </Touchable>
        <StyledTextNew heading={2} bold dark size="logo" numberOfLines={1}>
          {title}
        </StyledTextNew>
      </header>
      <div className={classes.form}>{children}</div>
    </>
  );
}
