import {
  faBolt,
  faCheck,
  faChevronRight,
  faFire,
  faGlobe,
  faLocationDot,
  faShieldHalved,
} from '@fortawesome/free-solid-svg-icons';
import { type ComponentType, type ReactNode, useRef, useState } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { StyleConstants } from '@/core/look/StyleConstants';
import { localizedString } from '@/localisation/localizedString';
import { AnimatedView } from '../AnimatedView';
import { BottomSheet, type SheetHandle } from '../BottomSheet';
import { Button } from '../Button';
import { CardBadge } from '../CardBadge';
import { CardGroup, CardRow } from '../CardList';
import { FormInput } from '../FormInput';
import { Icon } from '../Icon';
import { LevelProgressRing } from '../LevelProgressRing';
import { LoadingView } from '../LoadingView';
import { ModalCloseButton } from '../ModalCloseButton';
import { ModalFlashMessage } from '../ModalFlashMessage';
import { ModalView } from '../ModalView';
import { OutlinedText } from '../OutlinedText';
import { Pill } from '../Pill';
import { ProgressBar } from '../ProgressBar';
import { ResultSign } from '../ResultSign';
import { SegmentedControl } from '../SegmentedControl';
import { Separator } from '../Separator';
import { SheetModal } from '../SheetModal';
import { Slider } from '../Slider';
import { StyledText } from '../StyledText';
import { StyledTextNew } from '../StyledTextNew';
import { Switch } from '../Switch';
import classes from './gallery.module.css';

const { COLORS } = StyleConstants;
const LONG_WORDS = 'Donaudampfschifffahrtsgesellschaft und Grundstücksverkehrsgenehmigung';
const nothing = () => {};

const Row = ({ children }: { children: ReactNode }) => <div className={classes.row}>{children}</div>;
const Pair = ({ children }: { children: ReactNode }) => <div className={classes.pair}>{children}</div>;

function Texts() {
  const sizes = ['s', 'm', 'l', 'xl', 'xxl', 'xxxl', 'title', 'logo'] as const;
  return (
    <>
      {sizes.map((size) => (
        <StyledTextNew key={size} dark size={size}>
          {size} – Where does this place lie?
        </StyledTextNew>
      ))}
      <Row>
        <StyledTextNew dark fontWeight="condensed">
          condensed
        </StyledTextNew>
        <StyledTextNew dark>normal</StyledTextNew>
        <StyledTextNew dark bold>
          bold
        </StyledTextNew>
        <StyledTextNew dark underlined onPress={nothing}>
          pressable
        </StyledTextNew>
      </Row>
      <StyledTextNew dark justified>
        {localizedString('label_difficulty_level_desc')}
      </StyledTextNew>
    </>
  );
}

function FittedTexts() {
  return (
    <Row>
      {[1, 2, 3].map((lines) => (
        <div key={lines} className={classes.box}>
          <StyledTextNew dark center size="xl" numberOfLines={lines}>
            {LONG_WORDS}
          </StyledTextNew>
        </div>
      ))}
      <div className={classes.box}>
        <StyledTextNew dark size="xl" numberOfLines={1}>
          Neuseeland
        </StyledTextNew>
        <StyledTextNew dark size="xl" numberOfLines={1}>
          Vereinigtes Königreich
        </StyledTextNew>
        <StyledTextNew dark size="xl" numberOfLines={1} adjustsFontSizeToFit={false}>
          Vereinigtes Königreich
        </StyledTextNew>
      </div>
      <div className={classes.box}>
        <StyledTextNew dark size="m">
          {LONG_WORDS}
        </StyledTextNew>
      </div>
    </Row>
  );
}

function Outlines() {
  return (
    <>
      <OutlinedText size="logo">Orbisle</OutlinedText>
      <OutlinedText size="title" outlineColor={COLORS.PRIMARY}>
        Neuseeland
      </OutlinedText>
      <OutlinedText align="left">At the start</OutlinedText>
    </>
  );
}

function Buttons() {
  const start = localizedString('button_start_learn_mode');
  return (
    <>
      <Pair>
        <Button title={start} onPress={nothing} size="small" />
        <Button title={start} onPress={nothing} />
        <Button title={start} onPress={nothing} size="large" pill bold />
        <Button title={start} onPress={nothing} size="xlarge" pill bold />
        <Button title={start} subtitle="Europa" onPress={nothing} size="xlarge" pill bold />
        <Button title={localizedString('settings_confirm_button')} onPress={nothing} size="large" pill />
        <Button title={localizedString('Cancel')} onPress={nothing} size="large" pill variant="ghost" />
        <Button title={localizedString('Cancel')} onPress={nothing} size="large" variant="link" />
        <Button title="Disabled" disabled onPress={nothing} size="large" pill />
        <Button title="Loading" showLoading onPress={nothing} size="large" pill />
        <Button title="Loading" showLoading onPress={nothing} size="large" pill variant="ghost" />
        <Button title="Failed" error={{ retryMethod: nothing }} size="large" pill color={COLORS.ERROR} />
        <Button title="Badge" badge="3" onPress={nothing} size="large" pill color={COLORS.MULTIPLAYER} />
        <Button
          title="Accessory"
          rightAccessory={<Icon icon={faChevronRight} size={14} />}
          onPress={nothing}
          size="large"
          pill
          color={COLORS.REPETITION}
        />
        <Button title="White" onPress={nothing} size="large" pill color={COLORS.WHITE} />
        <Button onPress={nothing} size="large" pill color={COLORS.DARK_BUTTON} accessibilityLabel="Check">
          <Icon icon={faCheck} size={18} />
        </Button>
      </Pair>
      <Button title={LONG_WORDS} onPress={nothing} size="large" pill bold />
    </>
  );
}

function Indicators() {
  const [trigger, setTrigger] = useState(0);
  return (
    <>
      <Row>
        {[1, 5, 8, 12, 21].map((levels) => (
          <LevelProgressRing
            key={levels}
            size={52}
            strokeWidth={5}
            numLevels={levels}
            currentLevel={Math.ceil(levels / 2)}
            currentLevelProgress={0.5}
          />
        ))}
      </Row>
      <div style={{ display: 'grid', gap: 8, padding: 14, backgroundColor: COLORS.DARK_OVERLAY }}>
        <ProgressBar percentage={40} color={COLORS.PRIMARY} height={5} />
        <ProgressBar movement="live" percentage={0} color={COLORS.PRIMARY} height={5} />
        <ProgressBar movement="gain" start={20} percentage={70} color={COLORS.PRIMARY} height={5} />
      </div>
      <Row>
        <Pill>
          <StyledTextNew>Level 3</StyledTextNew>
        </Pill>
        <ResultSign isRight />
        <ResultSign isRight={false} />
        <CardBadge>{localizedString('tab_learn')}</CardBadge>
        <CardBadge icon={faLocationDot}>57</CardBadge>
        <CardBadge
          segments={[
            { icon: faGlobe, text: '12' },
            { icon: faFire, text: '7', circleColor: COLORS.ORANGE },
            { icon: faShieldHalved, text: '3/7', iconColor: COLORS.PRIMARY },
          ]}
        />
      </Row>
      <Separator />
      <Row>
        {['success', 'error', ''].map((color) => (
          <AnimatedView key={color} trigger={trigger} color={color} style={{ borderRadius: 12 }}>
            <Button title={color || 'pulse'} onPress={() => setTrigger(trigger + 1)} style={{ width: 90 }} />
          </AnimatedView>
        ))}
      </Row>
    </>
  );
}

function Loading({ light }: { light?: boolean }) {
  const error = new Error(localizedString('Some error occured'));
  return (
    <Pair>
      <LoadingView light={light} />
      <LoadingView light={light} loadingMessage={localizedString('Loading')} />
      <LoadingView light={light} progress={42.5} />
      <LoadingView light={light} small loadingMessage={localizedString('Loading')} />
      <LoadingView light={light} error={error} />
      <LoadingView light={light} error={error} onRetry={nothing} />
    </Pair>
  );
}

const LoadingOnDark = () => <Loading light />;

function Inputs({ dark }: { dark?: boolean }) {
  const [mode, setMode] = useState('tab_learn');
  const [on, setOn] = useState(true);
  const [share, setShare] = useState(12);
  const options = ['tab_learn', 'tab_play', 'tab_online'].map((value) => ({
    value,
    title: localizedString(value),
  }));
  const lookOptions = [
    { value: 'tab_learn', title: localizedString('country_mode_HYBRID'), icon: faGlobe },
    { value: 'tab_play', title: localizedString('country_mode_CAPITAL'), icon: faBolt },
  ];
  return (
    <>
      <SegmentedControl
        options={options}
        selectedValue={mode}
        onValueChange={setMode}
        darkBackground={dark}
      />
      <SegmentedControl
        options={lookOptions}
        selectedValue={mode}
        onValueChange={setMode}
        darkBackground={dark}
      />
      <SegmentedControl
        options={lookOptions}
        selectedValue={mode}
        onValueChange={setMode}
        darkBackground={dark}
        plain
      />
      <Row>
        <Switch value={on} onValueChange={setOn} accessibilityLabel="Sound" />
        <Switch value={!on} onValueChange={(value) => setOn(!value)} accessibilityLabel="Music" />
        <Switch value disabled onValueChange={nothing} accessibilityLabel="Off" />
      </Row>
      <Slider
        value={share}
        maximumValue={20}
        step={1}
        onSlidingComplete={setShare}
        accessibilityLabel="Mix"
      />
    </>
  );
}

const InputsOnDark = () => <Inputs dark />;

function Forms() {
  const [text, setText] = useState('');
  return (
    <>
      <FormInput value={text} onChangeText={setText} placeholder={localizedString('placeholder_email')} />
      <FormInput
        value="secret"
        secureTextEntry
        placeholder={localizedString('placeholder_password')}
        error={localizedString('online_error_email_verification')}
      />
    </>
  );
}

function Containers() {
  const [open, setOpen] = useState('');
  const [sheetRows, setSheetRows] = useState(4);
  const sheet = useRef<SheetHandle>(null);
  const close = () => setOpen('');
  const ask = () =>
    AlertManager.showConfirm(
      localizedString('user_delete_confirm_title'),
      localizedString('user_delete_confirm_message'),
      nothing,
    );
  return (
    <>
      <Pair>
        <Button title="Card" onPress={() => setOpen('card')} testID="card" />
        <Button title="Narrow card" onPress={() => setOpen('narrow')} testID="narrow" />
        <Button title="Sheet of full height" onPress={() => setOpen('sheet')} testID="full" />
        <Button title="Bottom sheet" onPress={() => sheet.current?.present()} testID="bottom" />
        <Button
          title="Error"
          color={COLORS.ERROR}
          onPress={() => AlertManager.showError(LONG_WORDS)}
          testID="error"
        />
        <Button title="Question" onPress={ask} testID="question" />
      </Pair>
      {(open === 'card' || open === 'narrow') && (
        <ModalView
          narrow={open === 'narrow'}
          onClose={close}
          header={
            <StyledText bold dark size="l">
              {localizedString('Support')}
            </StyledText>
          }
        >
          <FormInput
            placeholder="In view above the keyboard"
            inputStyle={{ backgroundColor: COLORS.BACKGROUND }}
          />
          <Button title={localizedString('Cancel')} variant="ghost" pill size="large" onPress={close} />
        </ModalView>
      )}
      <SheetModal visible={open === 'sheet'} onClose={close}>
        <div style={{ height: '100%', padding: 20, backgroundColor: COLORS.BACKGROUND }}>
          <ModalCloseButton onPress={close} />
          <StyledText bold dark size="xxl">
            {localizedString('Settings')}
          </StyledText>
          <Button
            title="Success"
            onPress={() => AlertManager.showSuccess('Saved')}
            style={{ marginTop: 40 }}
          />
          <Button title="Question" onPress={ask} style={{ marginTop: 10 }} />
        </div>
        <ModalFlashMessage />
      </SheetModal>
      <BottomSheet ref={sheet} label="Players">
        <div style={{ padding: 20 }}>
          <FormInput placeholder={localizedString('Player name')} />
          <Button title="More rows" onPress={() => setSheetRows(sheetRows * 2)} testID="more" />
          {Array.from({ length: sheetRows }, (_, row) => (
            <StyledText key={row} dark style={{ padding: 10 }}>
              Player {row + 1}
            </StyledText>
          ))}
        </div>
      </BottomSheet>
    </>
  );
}

function Rows() {
  const [on, setOn] = useState(true);
  return (
    <CardGroup title="Group">
      <CardRow icon={faGlobe} title="Leads on" subtitle="With an icon" onPress={nothing} />
      <CardRow
        title="On or off"
        accessory={<Switch value={on} onValueChange={setOn} accessibilityLabel="On or off" />}
      />
      <CardRow title={LONG_WORDS} subtitle={LONG_WORDS}>
        <Slider value={40} maximumValue={100} onSlidingComplete={nothing} accessibilityLabel="Volume" />
      </CardRow>
    </CardGroup>
  );
}

interface Section {
  title: string;
  dark?: boolean;
  Content: ComponentType;
}

export const sections: Section[] = [
  { title: 'Texts', Content: Texts },
  { title: 'Texts that fit', Content: FittedTexts },
  { title: 'Outlines', dark: true, Content: Outlines },
  { title: 'Buttons', Content: Buttons },
  { title: 'Indicators', dark: true, Content: Indicators },
  { title: 'Loading', Content: Loading },
  { title: 'Loading on dark', dark: true, Content: LoadingOnDark },
  { title: 'Inputs', Content: Inputs },
  { title: 'Inputs on dark', dark: true, Content: InputsOnDark },
  { title: 'Forms', Content: Forms },
  { title: 'Rows', Content: Rows },
  { title: 'Containers', Content: Containers },
];
