import { ScrollView, StyleSheet, View } from 'react-native';
import { type Id, isUnanswered, logResponse } from '../api';
import { newestOnly } from '../lib/newestOnly';
import { sameId } from '../lib/sameId';
import { isTabletSize } from '../lib/tablet';
import { device } from '../platform/device';
import type { HeaderOptions, MemberEntry, ScreenContext, ScreenNavigation } from '../shell';
import { allMemberList, ScreenBase, swapAccount } from '../shell';
import { grey, HeaderButton, LoadFailure, RetryLine, showQuestion, space } from '../ui';
import { AddTile } from './components/AddTile';
import { MemberCard } from './components/MemberCard';
import { MemberTile } from './components/MemberTile';
import { addInWizard, furtherMembers } from './platformFamily';
import { openPasswordPages } from './passwordPages';
import { signedInRow } from './signedInRow';
import { langPack } from './texts';

interface AccountState {
  /** The person's member accounts, as the school named them last. */
  rowUserGetAllMemberData: MemberEntry[];
  /** The last load got no response. */
  hasFailed: boolean;
}

/** The person's member accounts: switches to another, leads to adding one and to changing the password. */
export class Account extends ScreenBase<'Account', AccountState> {
  readonly screenName = 'Account';

  override state: AccountState = {
    rowUserGetAllMemberData: this.root.asyncMemberStorage,
    hasFailed: false,
  };

  private readonly reloads = newestOnly();

  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    const { language, references } = app.state;
    const { title, changePW } = langPack[language];
    const changePassword = () => references.Account?._changePassword();
    return {
      title,
      right: <HeaderButton label={changePW} fontSize={language === 'english' ? 12 : 15} onPress={changePassword} />,
    };
  }

  private get texts() {
    return langPack[this.language];
  }

  /** The signed-in member's registered address. Accounts are added and the password is changed only with one. */
  private get activeUserAccEmail(): string {
    const { asyncStorage } = this.root;
    // Without a list too, nobody is told to register an address again.
    return signedInRow(this.state.rowUserGetAllMemberData, asyncStorage)?.userAccEmail || asyncStorage.userAccEmail;
  }

  override didMount(): void {
    this._fetchUserGetAllMember();
  }

  _fetchUserGetAllMember(done?: () => void): void {
    void this.reload().then((reloaded) => reloaded && done?.());
  }

  /** Whether the list could be had. The drawer shows it too, so it is merged when this screen has closed meanwhile. */
  private async reload(): Promise<boolean> {
    const client = this.client();
    const isNewest = this.reloads.begin();
    const response = await this.whileBusy(() => allMemberList(client), 'isLoading');
    logResponse('getAllMemberResult', response);
    if (isNewest()) await this.setStateAsync({ hasFailed: isUnanswered(response) });
    if (!response.ok || !client.isCurrent()) return false;
    if (!isNewest()) return true;
    const members = response.data;
    await this.app.mergeAsync({ asyncMemberStorage: members });
    await this.setStateAsync({ rowUserGetAllMemberData: members });
    return true;
  }

  readonly _switchAccount = async (displayId: Id): Promise<void> => {
    if (!(await swapAccount(this.app, displayId, this.texts))) return;
    this._fetchUserGetAllMember(() => this.root.references.MainScreen?._fetchMemberList());
    if (this.root.currentScreen === 'Account') this.navigation.goBack();
  };

  private readonly tryAgain = (): void => this._fetchUserGetAllMember();

  // What needs a registered address

  private offerRegistration(): void {
    const { message, mustHaveEmail, registerNow, registerLater } = this.texts;
    const { access_token, acc_passport } = this.root.asyncStorage;
    const register = () =>
      this.navigation.navigate('Login_FirstLogin', {
        first_login_token: access_token,
        userAccPassport: acc_passport,
        userAccPassword: '',
      });
    const buttons = [{ text: registerNow, onPress: register }, { text: registerLater }];
    showQuestion({ title: message, message: mustHaveEmail, buttons });
  }

  private readonly addAccount = (): void => {
    if (!this.activeUserAccEmail) return this.offerRegistration();
    const { message, addMemberReminder, yes, no } = this.texts;
    const add = () =>
      this.root.useNewLogin
        ? this.navigation.navigate('BindNavigator', addInWizard)
        : this.navigation.navigate('AddMember', { ...this.params, callBy: this });
    showQuestion({
      title: message,
      message: addMemberReminder,
      buttons: [{ text: yes, onPress: add }, { text: no }],
      dismissable: true,
    });
  };

  _changePassword(): void {
    if (!this.activeUserAccEmail) return this.offerRegistration();
    const { message, needToRelogin, yes, no } = this.texts;
    const change = () =>
      this.root.useNewLogin
        ? this.navigation.navigate('PasswordNavigator', { initialView: 'Password3', emailPhone: '' })
        : openPasswordPages(this.navigation, this.root, 'changePassword');
    showQuestion({ title: message, message: needToRelogin, buttons: [{ text: yes, onPress: change }, { text: no }] });
  }

  // Rendering

  _renderMemberComponent(members: MemberEntry[], tile: { width: number; tablet: boolean }) {
    const { id: signedIn } = this.root.asyncStorage;
    return members.map((member, index) => {
      const { id, display_id } = member;
      const canSwitch = display_id && !sameId(id, signedIn);
      const onPress = canSwitch ? () => void this._switchAccount(display_id) : undefined;
      return <MemberTile key={index} member={member} staff={this.texts.staff} {...tile} onPress={onPress} />;
    });
  }

  render() {
    const { rowUserGetAllMemberData: members, hasFailed } = this.state;
    if (hasFailed && members.length === 0) {
      return (
        <View style={styles.page}>
          <LoadFailure what="list" onRetry={this.tryAgain} />
        </View>
      );
    }
    const { language, themeColor, screenWidth } = this.root;
    const current = signedInRow(members, this.root.asyncStorage);
    const others = [...members.filter((member) => member !== current), ...furtherMembers(this.root)];
    const tablet = isTabletSize(device.windowSize());
    // Whole points: a fraction too much would push the last tile off its row.
    const width = Math.floor(screenWidth / (tablet ? 5.5 : 3));
    const inRow = Math.min(1 + others.length, tablet ? 5 : 3);
    return (
      <View style={styles.page}>
        {hasFailed && <RetryLine what="notUpdated" onRetry={this.tryAgain} />}
        {current && (
          <MemberCard
            member={current}
            language={language}
            themeColor={themeColor}
            photoSize={width}
            tablet={tablet}
            hasOthers={members.length > 1}
          />
        )}
        <ScrollView contentContainerStyle={[styles.grid, { width: inRow * width }]}>
          <AddTile
            label={this.texts.addAccount}
            width={width}
            tablet={tablet}
            color={this.activeUserAccEmail ? themeColor : '#999'}
            onPress={this.addAccount}
          />
          {this._renderMemberComponent(others, { width, tablet })}
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: grey.white },
  grid: { flexDirection: 'row', flexWrap: 'wrap', alignSelf: 'center', paddingVertical: space.s },
});
