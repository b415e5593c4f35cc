import {
  faCircleQuestion,
  faFile,
  faFileContract,
  faFileExport,
  faGlobe,
  faKey,
  faMobileScreen,
  faScroll,
  faShieldHalved,
  type IconDefinition,
} from '@fortawesome/free-solid-svg-icons';
import logo from '@/assets/settingsLogo.svg';
import arrow from '@/assets/tableArrow.svg';
import { DeviceUtils } from '@/core/DeviceUtils';
import { SettingsViewTypes } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { shareWithFriends } from '@/core/shareWithFriends';
import { CardGroup, CardRow } from '@/kit/CardList';
import { testIdOf } from '@/kit/SettingSwitch';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { withClick } from '@/kit/withClick';
import { localizedString, type TextKey } from '@/localisation/localizedString';
import { MapserverManager } from '@/map/MapserverManager';
import { isStorageTemporary } from '@/platform/persistentStorage';
import { DialogsManager } from '@/services/DialogsManager';
import { PrivacyManager } from '@/services/PrivacyManager';
import { FormerProgressRows } from './FormerProgressRows';
import { MapVersionItem, SettingsSwitchItem, SoundSwitchItem } from './SettingsItems';
import { settingsStyles as styles } from './settingsStyles';
import { ANALYTICS, BACKUP, MAP_ROWS, MUSIC, REPETITION_MODE, SOUND, VOICES } from './switchRows';

const { COLORS } = StyleConstants;

const LEGAL_PAGES: { view: SettingsViewTypes; title: TextKey; icon: IconDefinition }[] = [
  { view: SettingsViewTypes.IMPRINT, title: 'Imprint', icon: faFile },
  { view: SettingsViewTypes.TOS, title: 'Terms of Service', icon: faFileContract },
  { view: SettingsViewTypes.PRIVACY, title: 'Privacy Notice', icon: faShieldHalved },
];

/** All settings in groups. Changes are stored at once. */
export function SettingsView({ onSwitchView }: { onSwitchView: (view: SettingsViewTypes) => void }) {
  const mapStatus = MapserverManager.getMapserverStatus();
  return (
    <>
      <AppInfo />
      <CardGroup title={localizedString('General')}>
        <CardRow
          icon={faGlobe}
          title={localizedString('Data language')}
          subtitle={localizedString('Change language for locations')}
          accessory={<Arrow />}
          onPress={withClick(() => onSwitchView(SettingsViewTypes.DATA_LANGUAGE))}
          testID={testIdOf('DATA_LANGUAGE')}
        />
        <SettingsSwitchItem row={REPETITION_MODE} />
      </CardGroup>
      <CardGroup title={localizedString('Map')}>
        <MapVersionItem />
        {MAP_ROWS.map((row) => (
          <SettingsSwitchItem key={row.key} row={row} />
        ))}
      </CardGroup>
      <CardGroup title={localizedString('Sound')}>
        <SoundSwitchItem row={SOUND} volumeSetting="SOUND_VOLUME" setVolume={AppSettings.setSoundVolume} />
        <SoundSwitchItem
          row={MUSIC}
          volumeSetting="BACKGROUND_VOLUME"
          setVolume={AppSettings.setBackgroundVolume}
        />
        <SettingsSwitchItem row={VOICES} />
      </CardGroup>
      <CardGroup title={localizedString('Infos')}>
        {LEGAL_PAGES.map(({ view, title, icon }) => (
          <CardRow
            key={view}
            icon={icon}
            title={localizedString(title)}
            accessory={<Arrow />}
            onPress={withClick(() => onSwitchView(view))}
            testID={testIdOf(view)}
          />
        ))}
        <CardRow
          icon={faCircleQuestion}
          iconColor={COLORS.ORANGE}
          title={localizedString('Support')}
          accessory={<Arrow />}
          onPress={() => PrivacyManager.showForcedAgeGate(DialogsManager.showSupportPrompt)}
          testID={testIdOf('support')}
        />
        <CardRow
          icon={faFileExport}
          title={localizedString('Export Data')}
          accessory={<Arrow />}
          onPress={withClick(() => PrivacyManager.showForcedAgeGate(PrivacyManager.exportData))}
          testID={testIdOf('export_data')}
        />
        <CardRow
          icon={faScroll}
          iconColor={COLORS.REPETITION}
          title={localizedString('Licenses')}
          accessory={<Arrow />}
          onPress={withClick(() => onSwitchView(SettingsViewTypes.LICENSES))}
          testID={testIdOf('licenses')}
        />
        <SettingsSwitchItem row={ANALYTICS} />
        <SettingsSwitchItem row={BACKUP} />
        <CardRow
          icon={faKey}
          title={localizedString('cloud_credentials_label')}
          accessory={<Arrow />}
          onPress={withClick(DialogsManager.showCloudCredentialsPrompt)}
          testID={testIdOf('cloud_credentials')}
        />
        {isStorageTemporary() && (
          <CardRow
            icon={faMobileScreen}
            title={localizedString('home_screen_title')}
            accessory={<Arrow />}
            onPress={withClick(DialogsManager.showHomeScreenPrompt)}
            testID={testIdOf('home_screen')}
          />
        )}
        <FormerProgressRows />
        <CardRow
          title={localizedString('Version')}
          subtitle={getVersionLine()}
          testID={testIdOf('version')}
        />
        {mapStatus && (
          <CardRow
            title={localizedString('Map Server Status')}
            subtitle={mapStatus}
            testID={testIdOf('mapserverstatus')}
          />
        )}
      </CardGroup>
    </>
  );
}

const Arrow = () => <img src={arrow} alt="" style={styles.arrow} />;

/** The scripts may be newer than the installed app. */
function getVersionLine(): string {
  const native = `${DeviceUtils.getNativeAppVersion()} (${DeviceUtils.getBuildNumber()})`;
  const scripts = DeviceUtils.getJSAppVersion();
  return scripts ? `Native: ${native} | Web: ${scripts}` : native;
}

/** The card with the app's name, which lets players share the app. */
function AppInfo() {
  const name = localizedString('Orbisle');
  const share = () =>
    shareWithFriends({
      message: localizedString('share_message_learn_geography', { appName: name }),
      url: SettingsManager.getConfiguration().SHARE_LINK,
    });
  return (
    <Touchable onPress={() => PrivacyManager.showForcedAgeGate(share)}>
      <span style={styles.appInfo}>
        <img src={logo} alt="" width={64} height={64} />
        <span>
          <StyledTextNew bold dark size="title">
            {name}
          </StyledTextNew>
          <StyledTextNew size="m" underlined color={COLORS.SUBTITLE_TEXT}>
            {localizedString('Recommend to a friend')}
          </StyledTextNew>
        </span>
      </span>
    </Touchable>
  );
}
