// All data classes in one place, for tests and other tools. The app itself imports them from their modules.
export { QVStaticCategory } from '@/data/static/QVStaticCategory';
export type { QVStaticCoordinate } from '@/data/static/QVStaticCoordinate';
export { QVStaticLocation } from '@/data/static/QVStaticLocation';
export { QVStaticTopic } from '@/data/static/QVStaticTopic';
export { LearnSchedule } from '@/data/userdata/LearnSchedule';
export { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
export { Player } from '@/data/userdata/Player';
export { Score } from '@/data/userdata/Score';
export { ScoreDisplayData } from '@/data/userdata/ScoreDisplayData';
export { User } from '@/data/userdata/User';
export { UserdataCategory } from '@/data/userdata/UserdataCategory';
export { UserdataLocation } from '@/data/userdata/UserdataLocation';
