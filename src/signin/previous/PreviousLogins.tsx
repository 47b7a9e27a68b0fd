import { StyleSheet, View } from 'react-native';
import { languagePack } from '../../lib/languages';
import type { HeaderOptions, ListedLogin, ScreenContext, ScreenNavigation } from '../../shell';
import { listLogins, ScreenBase } from '../../shell';
import { EmptyList, grey, ListFrame } from '../../ui';
import { LoginRow } from './LoginRow';

const langPack = languagePack({
  title: { zh: '過往登入記錄', cn: '过往登入记录', english: 'Previous Logins' },
  emptyText: { zh: '此裝置未有登入記錄', cn: '此装置暂无登入记录', english: 'No logins on this device yet' },
});

interface PreviousLoginsState {
  /** The oldest first; null until the store has been read. */
  dataSource: ListedLogin[] | null;
}

const renderRow = (login: ListedLogin) => <LoginRow login={login} />;

/** The members who have signed in on this device. Nothing can be chosen or changed here. */
export class PreviousLogins extends ScreenBase<'PreviousLogins', PreviousLoginsState> {
  readonly screenName = 'PreviousLogins';

  override state: PreviousLoginsState = { dataSource: null };

  static override headerOptions(_navigation: ScreenNavigation, { app }: ScreenContext): HeaderOptions {
    return { title: langPack[app.state.language].title };
  }

  override didMount(): void {
    void this._fetchDataSource();
  }

  async _fetchDataSource(): Promise<void> {
    await this.setStateAsync({ dataSource: await listLogins() });
  }

  render() {
    const { dataSource } = this.state;
    if (dataSource?.length) {
      return <ListFrame rows={dataSource} renderRow={renderRow} paddingTop={8} paddingBottom={8} style={styles.list} />;
    }
    return <View style={styles.empty}>{dataSource && <EmptyList text={langPack[this.language].emptyText} />}</View>;
  }
}

const styles = StyleSheet.create({
  list: { backgroundColor: grey.fill },
  empty: { flex: 1, justifyContent: 'center', backgroundColor: grey.white },
});
