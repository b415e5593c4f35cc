import {
  faArrowRightFromBracket,
  faArrowRightToBracket,
  faArrowUp,
  faAt,
  faBell,
  faChevronRight,
  faEnvelope,
  faKey,
  faPen,
  faTrashCan,
  faUser,
  faUserPlus,
  faXmark,
  type IconDefinition,
} from '@fortawesome/free-solid-svg-icons';
import illustration from '@/assets/illustrations/SignupHeroIllustration.svg';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { NavigationManager } from '@/core/NavigationManager';
import { User } from '@/data/userdata/User';
import { CardGroup, CardRow } from '@/kit/CardList';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { UserAvatarCircle } from '@/kit/UserAvatarCircle';
import { localizedString, type TextKey } from '@/localisation/localizedString';
import { useLive } from '@/platform/database';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { DialogsManager } from '@/services/DialogsManager';
import { useAppSelector } from '@/store/hooks';
import { authSelectors } from '@/store/selectors/authSelectors';
import { userSelectors } from '@/store/selectors/userSelectors';
import { AuthButton } from '../AuthButton';
import classes from './AccountSheet.module.css';
import type { PageNavigation, PageProps } from './pages';
import { confirmDeletingCurrentProfile } from './profileActions';

const { COLORS, CORNER_RADIUS_TILE } = StyleConstants;

const AVATAR_SIZE = 72;
const LIST_AVATAR_SIZE = 36;
const ICON_TILE = 36;

const detailStyle = { maxWidth: '45%', flex: 'none' } as const;

const chevron = <Icon icon={faChevronRight} size={14} color={COLORS.SUBTITLE_TEXT_LIGHT} />;

interface RowProps {
  icon: IconDefinition;
  iconColor?: string;
  titleKey: TextKey;
  titleColor?: string;
  detail?: string | null;
  /** Whether a press does something at once instead of opening a page. Such a row has no arrow. */
  isAction?: boolean;
  onPress: () => void;
  testID: string;
}

function Row({ titleKey, detail, isAction, ...row }: RowProps) {
  return (
    <CardRow
      {...row}
      title={localizedString(titleKey)}
      iconTile={ICON_TILE}
      accessory={
        <>
          {detail && <Detail text={detail} />}
          {!isAction && chevron}
        </>
      }
    />
  );
}

const Detail = ({ text }: { text: string }) => (
  <StyledTextNew size="s" color={COLORS.QUIET_TEXT} numberOfLines={1} style={detailStyle}>
    {text}
  </StyledTextNew>
);

/** The current profile with its account, and the other profiles on this device. */
export function MainView({ navigation, dismiss }: PageProps<'UserMain'>) {
  useAppSelector((state) => state.settings.CURRENT_USER_ID);
  useAppSelector((state) => state.app.userProfileTick);
  const current = useLive(User.getCurrentUser());
  const isSignedOut = useAppSelector(({ auth }) => auth.isLocked);
  const others = [...User.getAll()].filter((user) => user.uuid !== current?.uuid);
  const addUser = () => navigation.navigate('UserEdit', { userId: null });
  return (
    <>
      <Touchable
        onPress={dismiss}
        accessibilityLabel={localizedString('Close')}
        testID={Test.ID.USER_SWITCHER_CLOSE}
        style={{ alignSelf: 'flex-end' }}
      >
        <span className={classes.round} style={{ backgroundColor: COLORS.WHITE }}>
          <Icon icon={faXmark} size={18} color={COLORS.DARK_TEXT} />
        </span>
      </Touchable>
      <Header user={current} isSignedOut={isSignedOut} />
      {isSignedOut ? (
        <SignedOutRows dismiss={dismiss} />
      ) : current?.firebaseUid ? (
        <AccountRows navigation={navigation} dismiss={dismiss} />
      ) : (
        <>
          <CardGroup>
            <Row
              icon={faPen}
              titleKey="user_switcher_edit_name"
              onPress={() => navigation.navigate('UserEdit', { userId: current?.uuid ?? null })}
              testID={Test.ID.USER_SWITCHER_EDIT_NAME}
            />
            <NotificationsRow navigation={navigation} />
          </CardGroup>
          <Promotion dismiss={dismiss} />
        </>
      )}
      {others.length > 0 && (
        <CardGroup>
          <Row
            isAction
            icon={faTrashCan}
            iconColor={COLORS.ERROR}
            titleKey="user_switcher_delete"
            onPress={() => void confirmDeletingCurrentProfile()}
            testID={Test.ID.USER_SWITCHER_DELETE}
          />
        </CardGroup>
      )}
      <CardGroup title={localizedString('user_switcher_other_users')}>
        {others.map((user) => (
          <CardRow
            key={user.uuid}
            leading={
              <UserAvatarCircle
                onLight
                size={LIST_AVATAR_SIZE}
                displayName={user.username}
                username={user.username}
              />
            }
            title={user.getUsernameString()}
            accessory={user.firebaseUid && <Detail text={localizedString('user_status_online')} />}
            onPress={() => {
              dismiss();
              void FirebaseManager.switchToProfile(user.uuid);
            }}
            testID={`${Test.ID.USER_SWITCHER_ROW}_${user.uuid}`}
          />
        ))}
        <Row
          isAction
          icon={faUserPlus}
          titleKey="Add user"
          onPress={addUser}
          testID={Test.ID.USER_SWITCHER_CREATE}
        />
      </CardGroup>
    </>
  );
}

function Header({ user, isSignedOut }: { user: User | null; isSignedOut: boolean }) {
  const email = useAppSelector((state) => authSelectors.getFirebaseUser(state)?.email);
  const isFullAccount = useAppSelector((state) => state.auth.isFullAccount);
  const accountStatus = (isFullAccount && email) || localizedString('user_status_online');
  const linkedStatus = isSignedOut ? localizedString('online_error_reauthenticate') : accountStatus;
  const status = user?.firebaseUid ? linkedStatus : localizedString('user_status_local');
  return (
    <header className={classes.header}>
      <UserAvatarCircle onLight size={AVATAR_SIZE} displayName={user?.username} username={user?.username} />
      <StyledTextNew heading={2} bold dark size="l" numberOfLines={1}>
        {user?.getUsernameString() ?? ''}
      </StyledTextNew>
      <StyledTextNew size="s" color={COLORS.QUIET_TEXT} numberOfLines={1}>
        {status}
      </StyledTextNew>
    </header>
  );
}

/**
 * Shown when a password that was changed on another device has ended the session. The player can sign in again or leave
 * the account.
 */
function SignedOutRows({ dismiss }: { dismiss: () => void }) {
  const signIn = () => {
    dismiss();
    NavigationManager.navigate('Auth', { mode: 'login' });
  };
  return (
    <CardGroup>
      <Row
        icon={faArrowRightToBracket}
        titleKey="online_login_button"
        onPress={signIn}
        testID="USER_ACCOUNT_SIGNIN"
      />
      <SignOutRow dismiss={dismiss} />
    </CardGroup>
  );
}

const SignOutRow = ({ dismiss }: { dismiss: () => void }) => (
  <Row
    isAction
    icon={faArrowRightFromBracket}
    titleKey="onlinebutton_logout"
    onPress={() => void FirebaseManager.signOutAndUnlink().then(dismiss)}
    testID={Test.ID.USER_ACCOUNT_SIGNOUT}
  />
);

const NotificationsRow = ({ navigation }: { navigation: PageNavigation }) => (
  <Row
    icon={faBell}
    titleKey="onlinenotifications_title"
    onPress={() => navigation.navigate('UserNotifications')}
    testID={Test.ID.USER_ACCOUNT_NOTIFICATIONS}
  />
);

function AccountRows({ navigation, dismiss }: { navigation: PageNavigation; dismiss: () => void }) {
  const account = useAppSelector(userSelectors.getUser);
  const isFullAccount = useAppSelector((state) => state.auth.isFullAccount);
  return (
    <CardGroup>
      <Row
        icon={faUser}
        titleKey="placeholder_playername"
        detail={account?.displayName}
        onPress={() => navigation.navigate('UserField', { field: 'displayName' })}
        testID={Test.ID.USER_ACCOUNT_DISPLAYNAME}
      />
      <Row
        icon={faAt}
        titleKey="onlinelogin_username"
        detail={account?.username}
        onPress={() => navigation.navigate('UserField', { field: 'username' })}
        testID={Test.ID.USER_ACCOUNT_USERNAME}
      />
      {isFullAccount ? (
        <>
          <Row
            icon={faEnvelope}
            titleKey="placeholder_email"
            detail={account?.email}
            onPress={() => navigation.navigate('UserField', { field: 'email' })}
            testID={Test.ID.USER_ACCOUNT_EMAIL}
          />
          <Row
            icon={faKey}
            titleKey="onlineuser_title_password"
            onPress={() => navigation.navigate('UserPassword')}
            testID={Test.ID.USER_ACCOUNT_PASSWORD}
          />
        </>
      ) : (
        <Row
          icon={faArrowUp}
          titleKey="online_settings_add_email_password"
          onPress={() => navigation.navigate('UserUpgrade')}
          testID={Test.ID.USER_ACCOUNT_UPGRADE}
        />
      )}
      <NotificationsRow navigation={navigation} />
      {isFullAccount && <SignOutRow dismiss={dismiss} />}
      <Row
        isAction
        icon={faTrashCan}
        iconColor={COLORS.ERROR}
        titleKey="settings_delete_account_button"
        titleColor={COLORS.ERROR}
        onPress={DialogsManager.showDeleteAccountPrompt}
        testID={Test.ID.USER_ACCOUNT_DELETE}
      />
    </CardGroup>
  );
}

/** Tells what an online account offers. */
function Promotion({ dismiss }: { dismiss: () => void }) {
  const signUp = () => {
    dismiss();
    NavigationManager.navigate('Auth', { mode: 'signup' });
  };
  return (
    <section
      className={classes.promotion}
      style={{ borderRadius: CORNER_RADIUS_TILE, backgroundColor: COLORS.WHITE }}
    >
      <div className={classes.invitation}>
        <div>
          <StyledTextNew heading={2} bold dark size="xl">
            {localizedString('auth_online_title')}
          </StyledTextNew>
          <StyledTextNew color={COLORS.QUIET_TEXT}>{localizedString('auth_online_subtitle')}</StyledTextNew>
        </div>
        <img className={classes.picture} src={illustration} alt="" draggable={false} />
      </div>
      <AuthButton
        title={localizedString('user_signup_ad_button')}
        buttonStyle={{
          background: `linear-gradient(90deg, ${styleUtils.lighten(COLORS.PRIMARY, 10)}, ${COLORS.PRIMARY})`,
        }}
        onPress={signUp}
        testID={Test.ID.USER_SWITCHER_ACCOUNT}
      />
    </section>
  );
}
