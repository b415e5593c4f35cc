import { isDefaultUsername } from '@/core/defaultUsernames';
import { GameMode } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { dateUtils } from '@/core/utils/dateUtils';
import { stringUtils } from '@/core/utils/stringUtils';
import { localizedString } from '@/localisation/localizedString';
import { accept, type Collection } from '@/platform/database';
import { Logger } from '@/platform/logger';
import { changeProgress, databases, findInProgress, progressRecords } from '../databases';
import { dataHooks } from '../hooks';
import { currentDay, currentZone, isCertain } from '../present';
import { shiftDay } from '../rules/calendar';
import { countsOfDevices, mergeProfiles } from '../rules/mergeBackup';
import {
  ENGAGEMENT_MODE,
  evaluateMilestones,
  getNextMilestone,
  type MilestoneMetrics,
  type MilestoneProgress,
  modeFirstValues,
  parseModesPlayed,
  serializeModesPlayed,
} from '../rules/milestones';
import { decideRemoteFirebaseUid } from '../rules/profileLink';
import { countStreak, isDayKept, listLastDays, runningStreak, updateStreak } from '../rules/streaks';
import { notifyUserProfile } from '../ticks';
import { changeRecord, decided, markAllAsPending, takeFromBackup, toSyncItems } from './backup';
import { LearnSchedule } from './LearnSchedule';
import { deleteProfile } from './profileRecords';
import { Score } from './Score';
import { LOCAL, UserRecord } from './schemas';
import { UserdataCategory } from './UserdataCategory';
import { UserdataLocation } from './UserdataLocation';
import { UserMilestone } from './UserMilestone';

/** A cloud account moved from one profile to another. */
export interface ProfileUidConflict {
  firebaseUid: string;
  claimantUuid: string;
  previousHolderUuid: string;
}

export interface RoundCompletionResult {
  newlyEarnedIds: string[];
}

interface KeptDay {
  /** A shield saved the day before. */
  shieldConsumed: boolean;
  streak: number;
}

/** If one round earns more milestones than this, they are stored without a celebration. */
const CELEBRATED_AT_ONCE = 3;

type IntroFlag = 'introLearnMode' | 'introPlayMode' | 'introMultiplayerMode';

const INTRO_FLAGS: Record<GameMode, IntroFlag> = {
  [GameMode.LEARN]: 'introLearnMode',
  [GameMode.PLAY]: 'introPlayMode',
  [GameMode.LOCAL_MULTIPLAYER]: 'introPlayMode',
  [GameMode.MULTIPLAYER]: 'introMultiplayerMode',
};

/** A player's profile on this device. Everything that is learnt and played belongs to one. */
export class User extends UserRecord {
  getUsernameString(): string {
    return this.username || 'User';
  }

  changeUsername(username: string): void {
    this.change(decided(this, { username }));
    notifyUserProfile();
    dataHooks.syncBackup();
  }

  /** Deletes the profile with all that it has learnt. Another profile becomes the current one. */
  deleteUser(): true {
    if (AppSettings.getCurrentUserID() === this.uuid) AppSettings.resetCurrentUserID();
    deleteProfile(this.uuid);
    User.getCurrentUser();
    LearnSchedule.refreshAllNotifications();
    return true;
  }

  private change(values: Partial<User>): void {
    changeRecord(this, values);
  }

  // What the profile has done

  locations(): Collection<UserdataLocation> {
    return UserdataLocation.getAllForUser(this.uuid).where((record) => !record.isBlank);
  }

  categories(): Collection<UserdataCategory> {
    return UserdataCategory.getAllForUser(this.uuid).where((record) => !record.isBlank);
  }

  hasUserdata(): boolean {
    return this.locations().length > 0 || this.categories().length > 0;
  }

  /** Whether deleting the profile would lose nothing. */
  isPristine(): boolean {
    return !this.hasUserdata() && Score.getAll().where({ userId: this.uuid }).length === 0;
  }

  /** Whether nobody has used the profile or given it a name yet. */
  get isBlank(): boolean {
    return (!this.username || isDefaultUsername(this.username)) && !this.isUsed();
  }

  /** Whether the player has done no more than entering a name. */
  hasOnlyName(): boolean {
    return !this.isUsed() && this.isPristine();
  }

  private isUsed(): boolean {
    return Boolean(
      this.firebaseUid ||
        this.birthday ||
        this.lastEngagedDate ||
        this.lastReviewCompletedDate ||
        this.roundsCompleted ||
        this.levelsCompleted ||
        Object.values(INTRO_FLAGS).some((flag) => this[flag]),
    );
  }

  // The current profile

  /** Creates a profile if there is none; null only if that fails. */
  static getCurrentUser(): User | null {
    const currentId = AppSettings.getCurrentUserID();
    if (currentId) return User.getById(currentId) ?? User.createUser(currentId);
    const user = User.getAll().first ?? User.createUser(undefined, localizedString('Default User'));
    if (user) User.switchUser(user.uuid);
    return user;
  }

  /** Empty if there is no profile. */
  static getCurrentId(): string {
    return AppSettings.getCurrentUserID() || (User.getCurrentUser()?.uuid ?? '');
  }

  static switchUser(uuid: string): void {
    AppSettings.setCurrentUserID(uuid);
    notifyUserProfile();
  }

  /** Creates a profile. An existing one only gets the name. */
  static createUser(
    uuid = stringUtils.guid(),
    username = localizedString('user_number', { number: 1 }),
  ): User | null {
    try {
      const user = changeProgress((database) =>
        database.create(User, { uuid, username, lastSource: LOCAL }, 'update'),
      );
      if (!user) throw new Error('The userdata database is closed.');
      return user;
    } catch (error) {
      Logger.error('[USER] User:error', error);
      return null;
    }
  }

  /** Whole years; 0 without a birthday. */
  static getCurrentAge(): number {
    const birthday = User.getCurrentUser()?.birthday;
    return birthday ? dateUtils.getAge(birthday) : 0;
  }

  static setBirthday(birthday: Date | null): void {
    const user = User.getCurrentUser();
    user?.change(decided(user, { birthday }));
  }

  /** True once for each kind of round: the call itself marks the introduction as shown. */
  static shouldShowIntro(gameMode: GameMode): boolean {
    const user = User.getCurrentUser();
    const flag = INTRO_FLAGS[gameMode];
    if (!user || user[flag]) return false;
    user.change({ [flag]: true });
    dataHooks.syncBackup();
    return true;
  }

  // Rounds

  static incrementLevelsCompleted(count: number): void {
    const user = count > 0 ? User.getCurrentUser() : null;
    user?.change({ levelsCompleted: (user.levelsCompleted ?? 0) + count });
  }

  /**
   * Stores for the current profile that it has played today. Null unless that is new. What ends a streak or takes its
   * shield is stored once the date is certain; until then the day is only listed, as long as the list has room.
   */
  static recordDay(): KeptDay | null {
    const today = currentDay();
    const user = User.getCurrentUser();
    if (!user || user.isDayKept()) return null;
    const days = [...parseModesPlayed(user.keptDates), today];
    const keptDates = listLastDays(days);
    const streak = user.getStreakState(days);
    const { currentEngagementStreak, longestEngagementStreak } = streak;
    const isShieldUsed = streak.shieldSavedDates !== (user.shieldSavedDates ?? '');
    const isLoss = isShieldUsed || currentEngagementStreak <= (user.currentEngagementStreak ?? 0);
    const isOpen = isLoss && !isCertain(today) && keptDates.includes(user.lastEngagedDate ?? '');
    user.change({
      ...(isOpen ? { longestEngagementStreak } : { ...streak, lastEngagedZone: currentZone() }),
      keptDates,
    });
    return { shieldConsumed: isShieldUsed && !isOpen, streak: currentEngagementStreak };
  }

  /** The streak as it counts today, if the player has played on these days. */
  private getStreakState(days = parseModesPlayed(this.keptDates)) {
    const stored = {
      currentEngagementStreak: this.currentEngagementStreak ?? 0,
      longestEngagementStreak: this.longestEngagementStreak ?? 0,
      lastEngagedDate: this.lastEngagedDate,
      streakShieldAvailable: this.streakShieldAvailable ?? false,
      shieldProgressDays: this.shieldProgressDays ?? 0,
      shieldSavedDates: this.shieldSavedDates ?? '',
    };
    const hours = currentZone() - (this.lastEngagedZone ?? currentZone());
    return countStreak(stored, days, currentDay(), hours);
  }

  /** The days of the streak that still runs; what is stored changes only with the next answer. */
  getStreak(): number {
    return runningStreak(this.getStreakState(), currentDay());
  }

  /** Whether the player has already played today. */
  isDayKept(): boolean {
    return isDayKept(this.getStreakState(), currentDay());
  }

  /** Counts a finished round for the current profile, with the milestones that it earns. */
  static recordRoundCompletion(mode: ENGAGEMENT_MODE): RoundCompletionResult | null {
    return changeProgress(() => User.getCurrentUser()?.completeRound(mode) ?? null);
  }

  private completeRound(mode: ENGAGEMENT_MODE): RoundCompletionResult {
    this.change({
      roundsCompleted: (this.roundsCompleted ?? 0) + 1,
      dailiesCompleted: (this.dailiesCompleted ?? 0) + (mode === ENGAGEMENT_MODE.DAILY ? 1 : 0),
      modesPlayed: serializeModesPlayed(addOnce(parseModesPlayed(this.modesPlayed), mode)),
    });
    return { newlyEarnedIds: this.earnMilestones(CELEBRATED_AT_ONCE) };
  }

  /** Stores the milestones that the profile has reached, and gives the new ones. Only the first ones are celebrated. */
  private earnMilestones(celebrations: number): string[] {
    const earned = new Set(UserMilestone.getEarnedIds(this.uuid));
    // The longest streak counts, as another device may hear of it only after its end.
    const streak = this.longestEngagementStreak ?? 0;
    const ids = evaluateMilestones({ ...this.getMilestoneMetrics(), streak }, earned);
    ids.forEach((id, place) => {
      UserMilestone.create(this.uuid, id, place >= celebrations);
    });
    return ids;
  }

  private getMilestoneMetrics(): MilestoneMetrics {
    const modes = parseModesPlayed(this.modesPlayed);
    return {
      rounds: this.roundsCompleted ?? 0,
      modes: modes.length,
      levels: this.levelsCompleted ?? 0,
      dailies: this.dailiesCompleted ?? 0,
      streak: this.getStreak(),
      ...modeFirstValues(modes),
    };
  }

  /** The nearest milestone that the player hasn't earned yet. */
  getNextMilestone(): MilestoneProgress | null {
    return getNextMilestone(this.getMilestoneMetrics(), new Set(UserMilestone.getEarnedIds(this.uuid)));
  }

  /** Counts a review round for the day on which it began. The second day is that of the next due review. */
  static recordReviewSessionCompletion(
    nextExpectedReviewDate: string | null,
    day = currentDay(),
  ): User | null {
    if (!databases.userdataRealm) return null;
    const user = User.getCurrentUser();
    user?.change(
      updateStreak(
        {
          lastReviewCompletedDate: user.lastReviewCompletedDate,
          currentReviewStreak: user.currentReviewStreak ?? 0,
          longestReviewStreak: user.longestReviewStreak ?? 0,
          nextExpectedReviewDate: user.nextExpectedReviewDate,
        },
        day,
        nextExpectedReviewDate,
      ),
    );
    return user;
  }

  // Finders

  static getById(uuid: string | null | undefined): User | null {
    return findInProgress(User, uuid);
  }

  static getAll(): Collection<User> {
    return progressRecords(User).sorted(['username']);
  }

  static checkDoubleUsername(username: string): boolean {
    return progressRecords(User).where({ username }).length > 0;
  }

  // Cloud account

  static getByFirebaseUid(firebaseUid: string): User | null {
    return progressRecords(User).where({ firebaseUid }).first;
  }

  /** Links the profile to a cloud account. An empty id unlinks it, and no backup links it again on this device. */
  static setFirebaseUid(uuid: string, firebaseUid: string | null): void {
    const user = User.getById(uuid);
    if (!user) return;
    user.change({ firebaseUid, formerUid: user.firebaseUid || user.formerUid });
    notifyUserProfile();
  }

  // Backup

  getPlainObject() {
    return this.toJSON();
  }

  /** Makes the next backup send the profile, with which its account travels. */
  sendAgain(): void {
    this.change({});
  }

  /** At most so many of the profiles that have changed since the last backup, by key; null when there are none. */
  static getSyncItems(most?: number) {
    const device = AppSettings.getBackupDevice();
    changeProgress(() => {
      for (const user of User.getAll()) user.countsOfDevices = countsOfDevices(user.toJSON(), device);
    });
    return toSyncItems(User.getAll(), most);
  }

  /**
   * Takes a profile from the backup. If another profile holds its cloud account, the account moves here and the conflict
   * is returned.
   */
  static updateFromRemote(row: unknown): ProfileUidConflict | null {
    const { uuid, firebaseUid } = accept(User, row);
    if (!uuid) return null;
    const localUid = User.getById(uuid)?.firebaseUid;
    const holder = firebaseUid ? User.getByFirebaseUid(firebaseUid) : null;
    const decision = decideRemoteFirebaseUid({
      incomingUid: firebaseUid,
      localUid,
      holderUuid: holder?.uuid,
      targetUuid: uuid,
    });
    const context = { device: AppSettings.getBackupDevice(), tomorrow: shiftDay(currentDay(), 1) };
    let isMerged = false;
    changeProgress(() => {
      const user = takeFromBackup(User, row, (own, backup) => {
        isMerged = true;
        return mergeProfiles(own, backup, context);
      });
      // The profile may have been waiting only because of its account, which isn't stored with it.
      if (isMerged) user?.sendAgain();
      if (decision === 'conflict' && holder) holder.firebaseUid = null;
      if (user) user.firebaseUid = (decision === 'ignore' ? localUid : firebaseUid) ?? null;
      // The device on which the player reached them has celebrated them.
      user?.earnMilestones(0);
    });
    if (decision !== 'ignore') notifyUserProfile();
    if (decision !== 'conflict' || !firebaseUid || !holder) return null;
    return { firebaseUid, claimantUuid: uuid, previousHolderUuid: holder.uuid };
  }

  static resetLastSource(): void {
    markAllAsPending(User);
  }
}

const addOnce = (items: readonly string[], item: string) =>
  items.includes(item) ? [...items] : [...items, item];
