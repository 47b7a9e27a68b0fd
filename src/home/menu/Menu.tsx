import { Component } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { sameId } from '../../lib/sameId';
import { device } from '../../platform/device';
import { system } from '../../platform/system';
import type { AgreementPage, MemberEntry, ScreenContext, Destination, Routes } from '../../shell';
import { agreementUrl, clientOf, goToNotificationSetting } from '../../shell';
import { Button, grey, showMessage, showQuestion, space, Spinner, Switch, Text, typography } from '../../ui';
import { uiTexts } from '../../ui/texts';
import { fetchMembers } from '../fetchMembers';
import { Entry, Heading } from './Entry';
import { MemberRow } from './MemberRow';
import { MenuHeader } from './MenuHeader';
import { langPack } from './texts';

interface MenuProps {
  screenProps: ScreenContext;
  tablet: boolean;
}

interface MenuState {
  /** The person's member accounts are shown in place of the entries. */
  memberListIsOpened: boolean;
  /** The entry chosen last; it stays marked. */
  selectedIndex: number;
  /** The member accounts are asked for once more. */
  isFetching: boolean;
}

/** The message entries need a system that lets an app's notifications be set. */
const settableNotifications = parseInt(system.version, 10) >= 10;

/** What the home screen's drawer holds: the person's member accounts, settings, information, sign-out. */
export class Menu extends Component<MenuProps, MenuState> {
  override state: MenuState = { memberListIsOpened: false, selectedIndex: 0, isFetching: false };

  private get app() {
    return this.props.screenProps.app;
  }

  override componentDidMount(): void {
    this.app.state.references.menu = this;
    this.app._checkNotificationStatus();
  }

  private closeDrawer(): void {
    this.app.state.references.MainScreen?._closeControlPanel();
  }

  private choose(selectedIndex: number, act: () => void): void {
    this.setState({ selectedIndex }, act);
  }

  private closeAndOpen(...destination: Destination<Routes>): void {
    this.closeDrawer();
    this.app.state.globalNavigation?.navigate(...destination);
  }

  private openPage(page: AgreementPage): void {
    const { language, globalNavigation } = this.app.state;
    const url = agreementUrl(page, language);
    globalNavigation?.navigate('UserAgreement', { url, title: langPack[language].pages[page] });
  }

  private tell(title: string, message: string): void {
    showMessage(title, message, langPack[this.app.state.language].iGotIt);
  }

  private signOut(): void {
    this.closeDrawer();
    const { message, doYouConfirm, yes, no } = langPack[this.app.state.language];
    const buttons = [{ text: yes, onPress: () => this.app._globalLogout() }, { text: no }];
    showQuestion({ title: message, message: doYouConfirm, buttons });
  }

  private readonly toggleMemberList = (): void => {
    const memberListIsOpened = !this.state.memberListIsOpened;
    this.setState({ memberListIsOpened });
    const isMissing = this.app.state.asyncMemberStorage.length === 0;
    if (memberListIsOpened && isMissing && !this.state.isFetching) void this.fetchAgain();
  };

  /** The home screen's own fetch has failed. */
  private readonly fetchAgain = async (): Promise<void> => {
    const client = clientOf(this.app);
    this.setState({ isFetching: true });
    await fetchMembers(this.app, { client, isStale: () => !client.isCurrent() });
    this.setState({ isFetching: false });
  };

  private switchTo(member: MemberEntry): void {
    if (sameId(member.id, this.app.state.asyncStorage.id)) return;
    this.setState({ memberListIsOpened: false }, () => {
      this.closeDrawer();
      this.app._globalSwapAccount(member.display_id);
    });
  }

  readonly _renderListItem = (member: MemberEntry) => {
    const { asyncStorage, screenWidth } = this.app.state;
    return (
      <MemberRow
        key={member.id}
        member={member}
        current={member.passport === asyncStorage.acc_passport}
        photoSize={screenWidth / 10}
        tablet={this.props.tablet}
        onPress={() => this.switchTo(member)}
      />
    );
  };

  private renderMemberList() {
    const { asyncMemberStorage, language } = this.app.state;
    if (asyncMemberStorage.length > 0) return asyncMemberStorage.map(this._renderListItem);
    return (
      <View style={styles.missing}>
        {this.state.isFetching ? (
          <Spinner />
        ) : (
          <>
            <Text style={styles.sentence}>{langPack[language].accountsNotLoaded}</Text>
            <Button label={uiTexts[language].tryAgain} kind="outlined" onPress={() => void this.fetchAgain()} />
          </>
        )}
      </View>
    );
  }

  private renderEntries() {
    const { language, region, notificationStatus, deviceId, version, build } = this.app.state;
    const texts = langPack[language];
    const { tablet } = this.props;
    const entry = (selectedIndex: number, act: () => void) => ({
      tablet,
      selected: this.state.selectedIndex === selectedIndex,
      onPress: () => this.choose(selectedIndex, act),
    });
    return (
      <>
        <Heading text={texts.drawer_stack_account} tablet={tablet} />
        <Entry label={texts.drawer_account} {...entry(1, () => this.closeAndOpen('Account'))} />
        {settableNotifications && (
          <Entry label={texts.drawer_notifStatus.toUpperCase()} tablet={tablet}>
            <Switch
              label={texts.drawer_notifStatus}
              value={notificationStatus}
              onChange={() => void goToNotificationSetting()}
            />
          </Entry>
        )}
        <Heading text={texts.drawer_stack_about} tablet={tablet} />
        <Entry label={texts.drawer_policy} {...entry(2, () => this.openPage('privacy'))} />
        <Entry label={texts.drawer_disclaimer} {...entry(3, () => this.openPage('disclaimer'))} />
        <Entry label={texts.drawer_support} {...entry(5, () => this.closeAndOpen('Support', supportParams))} />
        <Entry
          label={texts.accountRegion.toUpperCase()}
          tablet={tablet}
          onPress={() => this.tell(texts.accountRegion, texts.regions[region])}
        />
        {settableNotifications && (
          <Entry
            label={texts.messageToken.toUpperCase()}
            tablet={tablet}
            onPress={() => this.tell(texts.messageToken, deviceId)}
          />
        )}
        <Entry label={`${texts.drawer_version} ${version} (Build\u00a0${parseInt(build, 10)})`} tablet={tablet} />
        <Entry label={texts.logout} tablet={tablet} onPress={() => this.signOut()} />
        {system.os === 'android' && <Entry label={texts.drawer_exit} {...entry(6, () => this.exit())} />}
      </>
    );
  }

  private exit(): void {
    this.closeDrawer();
    device.closeApp();
  }

  override render() {
    const { memberListIsOpened } = this.state;
    const root = this.app.state;
    return (
      <View style={styles.panel}>
        <MenuHeader root={root} tablet={this.props.tablet} open={memberListIsOpened} onPress={this.toggleMemberList} />
        <ScrollView bounces={false} overScrollMode="never" showsVerticalScrollIndicator={false}>
          {memberListIsOpened ? this.renderMemberList() : this.renderEntries()}
        </ScrollView>
      </View>
    );
  }
}

const supportParams = { fullscreen: false, appName: 'ZURERAZIRAD', supportType: 'postlogin' } as const;

const styles = StyleSheet.create({
  panel: { flex: 1 },
  missing: { padding: space.xl, gap: space.l, alignItems: 'center' },
  sentence: { ...typography.body, color: grey.soft, textAlign: 'center' },
});
