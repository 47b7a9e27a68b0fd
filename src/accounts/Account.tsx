import { ScrollView, StyleSheet, View } from 'react-native';
import { isTabletSize } from '../lib/tablet';
import { device } from '../platform/device';
import type { HeaderOptions, MemberEntry, ScreenContext, ScreenNavigation } from '../shell';
import { ScreenBase } from '../shell';
import { grey, HeaderButton, showAlert, space } from '../ui';
import { isSignedInMember, reloadAccounts, switchAccount } from './accounts';
import { AddTile } from './components/AddTile';
import { MemberCard } from './components/MemberCard';
import { MemberTile } from './components/MemberTile';
import { openPasswordPages } from './passwordPages';
import { langPack } from './texts';

interface AccountState {
  /** The person's member accounts, as the school named them last. */
  rowUserGetAllMemberData: MemberEntry[];
  /** The signed-in member's registered address. Accounts are added and the password is changed only with one. */
  activeUserAccEmail: string | null;
}

/** The person's member accounts: switches to another, leads to adding one and to changing the password. */
export class Account extends ScreenBase<'Account', AccountState> {
  readonly screenName = 'Account';

  override state: AccountState = { rowUserGetAllMemberData: [], activeUserAccEmail: null };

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

  override didMount(): void {
    this._fetchUserGetAllMember();
  }

  _fetchUserGetAllMember(done?: () => void): void {
    void this.reload().then((reloaded) => reloaded && done?.());
  }

  /** Whether the list could be had. It serves the rest of the app when this screen has closed meanwhile. */
  private async reload(): Promise<boolean> {
    const members = await reloadAccounts(this.app);
    if (members && !this.closed) await new Promise<void>((shown) => this.show(members, shown));
    return members !== null;
  }

  private show(members: MemberEntry[], shown: () => void): void {
    const current = members.find(isSignedInMember);
    this.setState(
      ({ activeUserAccEmail }) => ({
        rowUserGetAllMemberData: members,
        activeUserAccEmail: current ? current.userAccEmail : activeUserAccEmail,
      }),
      shown,
    );
  }

  readonly _switchAccount = async (displayId: string): Promise<void> => {
    if (!(await switchAccount(this.app, displayId))) return;
    // The home screen shows the new member even when the list can't be had.
    void this.reload().then(() => this.root.references.MainScreen?._fetchMemberList());
    if (this.root.currentScreen === 'Account') this.navigation.goBack();
  };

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
    this.app._alert(message, mustHaveEmail, [{ text: registerNow, onPress: register }, { text: registerLater }]);
  }

  private readonly addAccount = (): void => {
    if (!this.state.activeUserAccEmail) return this.offerRegistration();
    const { message, addMemberReminder, yes, no } = this.texts;
    const add = () => this.navigation.navigate('AddMember', { ...this.navigation.params, callBy: this });
    showAlert({
      title: message,
      message: addMemberReminder,
      buttons: [{ text: yes, onPress: add }, { text: no }],
      dismissable: true,
    });
  };

  _changePassword(): void {
    if (!this.state.activeUserAccEmail) return this.offerRegistration();
    const { message, needToRelogin, yes, no } = this.texts;
    const change = () => openPasswordPages(this.navigation, this.root, 'changePassword');
    this.app._alert(message, needToRelogin, [{ text: yes, onPress: change }, { text: no }]);
  }

  // Drawing

  _renderMemberComponent(members: MemberEntry[], tile: { width: number; tablet: boolean }) {
    const { id: signedIn } = this.root.asyncStorage;
    return members.map((member) => {
      const { id, display_id } = member;
      const canSwitch = display_id && id !== signedIn;
      const onPress = canSwitch ? () => void this._switchAccount(display_id) : undefined;
      return <MemberTile key={id} member={member} staff={this.texts.staff} {...tile} onPress={onPress} />;
    });
  }

  render() {
    const { rowUserGetAllMemberData: members, activeUserAccEmail } = this.state;
    const { language, themeColor, screenWidth } = this.root;
    const current = members.find(isSignedInMember);
    const others = members.filter((member) => member !== current);
    const tablet = isTabletSize(device.windowSize());
    // Whole points: a fraction too much would push the last tile off its row.
    const width = Math.floor(screenWidth / (tablet ? 5.5 : 3));
    const inRow = Math.min(1 + others.length, tablet ? 5 : 3);
    return (
      <View style={styles.page}>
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
            color={activeUserAccEmail ? themeColor : '#999'}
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
