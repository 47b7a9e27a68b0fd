import { createRef } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { HeaderOptions, LiveScreens, ScreenContext, ScreenNavigation } from '../shell';
import { backgroundTask, beginAccountChange, ScreenBase } from '../shell';
import {
  Button,
  Field,
  focusNext,
  grey,
  PasswordField,
  showMessage,
  space,
  Text,
  type TextInputHandle,
  typography,
} from '../ui';
import { addAccount, followUpAddition } from './addAccount';
import { IconPage } from './components/IconPage';
import { addMemberPack } from './texts/addMember';

/** The accounts screen hands itself over, to be reloaded once there is an account more. */
export interface AddMemberParams {
  callBy?: LiveScreens['Account'];
}

interface AddMemberState {
  /** The whole login: user code, "@" and school code. Each of the two fields shows its part. */
  userName: string;
  userPassword: string;
}

/** Adds another member account, as that of a second child, to those of the signed-in person. */
export class AddMember extends ScreenBase<'AddMember', AddMemberState> {
  readonly screenName = null;

  override state: AddMemberState = { userName: '@', userPassword: '' };

  private readonly schoolField = createRef<TextInputHandle>();
  private readonly passwordField = createRef<TextInputHandle>();

  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    return { title: addMemberPack[app.state.language].title };
  }

  private get codes() {
    const [userCode = '', schoolCode = ''] = this.state.userName.split('@');
    return { userCode, schoolCode };
  }

  private get isComplete(): boolean {
    const parts = this.state.userName.trim().split('@');
    return parts.length === 2 && parts.every(Boolean) && this.state.userPassword.trim() !== '';
  }

  /** Goes on, and reports its outcome, when the screen is closed or another account of the person signs in meanwhile. */
  readonly _fetchAddMember = async (): Promise<void> => {
    Keyboard.dismiss();
    const change = beginAccountChange(this.app, 'switch');
    const task = backgroundTask(this.app);
    const credentials = { username: this.state.userName.trim(), password: this.state.userPassword.trim() };
    const texts = this.app._langPack[this.language];
    const { asyncMemberStorage: known } = this.root;
    const refusal = await this.whileBusy(() => addAccount(task.client, credentials, known, texts), 'isLoading');
    if (task.isStale()) return;
    if (refusal !== null) {
      const { hint, iGotIt } = addMemberPack[this.language];
      return showMessage(hint, refusal, iGotIt);
    }
    followUpAddition(this.app, change, task, this.params.callBy);
    if (this.navigation.isOnTop) this.navigation.goBack();
    else this.navigation.leave();
  };

  /** A whole login that is pasted into the first field fills both, unless there is a school code already. */
  private readonly changeUserCode = (text: string): void => {
    const { schoolCode } = this.codes;
    this.setState({ userName: text.includes('@') && !schoolCode ? text : `${text}@${schoolCode}` });
  };

  private readonly endUserCode = (): void => {
    const { userCode, schoolCode } = this.codes;
    if (userCode && !schoolCode) focusNext(this.schoolField.current);
  };

  private readonly endSchoolCode = (): void => {
    const { userCode, schoolCode } = this.codes;
    if (userCode && schoolCode && !this.state.userPassword) focusNext(this.passwordField.current);
  };

  render() {
    const { userCode, schoolCode } = this.codes;
    const { userPassword } = this.state;
    const texts = addMemberPack[this.language];
    const code = {
      keyboardType: 'email-address',
      returnKeyType: 'done',
      autoCapitalize: 'none',
      autoComplete: 'off',
      autoCorrect: false,
      style: styles.narrow,
    } as const;
    return (
      <IconPage root={this.root}>
        <Text role="heading" style={[styles.title, { color: this.root.themeColor }]}>
          {texts.title}
        </Text>
        <Text style={styles.description}>{texts.description}</Text>
        <View style={styles.row}>
          <View style={styles.part}>
            <Field
              {...code}
              placeholder={texts.placeholder.userCode}
              value={userCode}
              onChangeText={this.changeUserCode}
              onBlur={this.endUserCode}
            />
          </View>
          <Text style={styles.at}>@</Text>
          <View style={styles.part}>
            <Field
              {...code}
              ref={this.schoolField}
              placeholder={texts.placeholder.schoolCode}
              value={schoolCode}
              onChangeText={(text) => this.setState({ userName: `${userCode}@${text}` })}
              onBlur={this.endSchoolCode}
            />
          </View>
        </View>
        <PasswordField
          ref={this.passwordField}
          returnKeyType="done"
          placeholder={texts.placeholder.password}
          value={userPassword}
          onChangeText={(text) => this.setState({ userPassword: text })}
        />
        <Button
          label={texts.add}
          disabled={!this.isComplete}
          onPress={() => void this.unlessRunning('add', this._fetchAddMember)}
        />
      </IconPage>
    );
  }
}

const styles = StyleSheet.create({
  title: { ...typography.title, textAlign: 'center' },
  description: { ...typography.body, textAlign: 'center', color: grey.soft },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  part: { flex: 1 },
  narrow: { paddingLeft: space.s, paddingRight: 0, marginRight: -10, fontSize: 14 },
  at: typography.heading,
});
