import { faArrowLeft } from '@fortawesome/free-solid-svg-icons';
import { type ComponentType, type CSSProperties, type ReactNode, useRef, useState } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { SettingsViewTypes } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Icon } from '@/kit/Icon';
import { ModalCloseButton } from '@/kit/ModalCloseButton';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString, type TextKey } from '@/localisation/localizedString';
import { useTitleFocus } from '@/platform/stack-view/useTitleFocus';
import { DataLanguageView } from './DataLanguageView';
import { LegalPageView } from './LegalPageView';
import { LicensesView } from './LicensesView';
import { SettingsView } from './SettingsView';
import { settingsStyles as styles } from './settingsStyles';

/** The pages that the list opens. */
const SUB_VIEWS: Partial<Record<SettingsViewTypes, { title: TextKey; View: ComponentType }>> = {
  [SettingsViewTypes.DATA_LANGUAGE]: { title: 'Data language', View: DataLanguageView },
  [SettingsViewTypes.IMPRINT]: {
    title: 'Imprint',
    View: () => <LegalPageView page="imprint" title="Imprint" />,
  },
  [SettingsViewTypes.TOS]: {
    title: 'Terms of Service',
    View: () => <LegalPageView page="service" title="Terms of Service" />,
  },
  [SettingsViewTypes.PRIVACY]: {
    title: 'Privacy Notice',
    View: () => <LegalPageView page="privacy" title="Privacy Notice" />,
  },
  [SettingsViewTypes.LICENSES]: { title: 'Licenses', View: LicensesView },
};

/** The list of settings, and above it the open page. */
export function SettingsScreen({ onClose }: { onClose?: () => void }) {
  const [view, setView] = useState<SettingsViewTypes>(SettingsViewTypes.MAIN);
  const subView = SUB_VIEWS[view];
  return (
    <>
      <Page style={styles.page} isInFront={!subView}>
        <div style={styles.header}>
          <Title>{localizedString('Settings')}</Title>
          {onClose && (
            <ModalCloseButton
              onPress={onClose}
              style={styles.corner}
              testID={Test.ID.BUTTON_CLOSE_SETTINGS}
            />
          )}
        </div>
        <SettingsView onSwitchView={setView} />
      </Page>
      {subView && (
        <Page style={styles.subPage} isInFront>
          <div style={styles.header}>
            <Touchable
              onPress={() => setView(SettingsViewTypes.MAIN)}
              style={styles.back}
              accessibilityLabel={localizedString('Settings')}
            >
              <Icon icon={faArrowLeft} size={18} color={StyleConstants.COLORS.DARK_TEXT} />
            </Touchable>
            <Title>{localizedString(subView.title)}</Title>
          </div>
          <subView.View />
        </Page>
      )}
    </>
  );
}

interface PageProps {
  isInFront: boolean;
  style: CSSProperties;
  children: ReactNode;
}

/** The page in front has the keyboard, from its title on. */
function Page({ isInFront, style, children }: PageProps) {
  const page = useRef<HTMLDivElement>(null);
  useTitleFocus(page, isInFront);
  return (
    <div ref={page} style={style} inert={!isInFront}>
      <div style={styles.content}>{children}</div>
    </div>
  );
}

function Title({ children }: { children: string }) {
  return (
    <StyledTextNew heading={1} bold dark size="logo" numberOfLines={1} style={styles.title}>
      {children}
    </StyledTextNew>
  );
}
