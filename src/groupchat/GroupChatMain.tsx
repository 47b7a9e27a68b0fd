import { FlatList, SectionList, StyleSheet, View } from 'react-native';
import { type ApiResponse, dataOr, isUnanswered } from '../api';
import { schoolGrades } from '../directory';
import { dateText } from '../lib/dates';
import { permissions } from '../platform/permissions';
import type { Client, HeaderOptions, ScreenContext } from '../shell';
import { findMissedChats, getConversations, goToNotificationSetting, isStaff, ScreenBase, visitKey } from '../shell';
import { grey, RetryLine, showQuestion, showToast, space, Text } from '../ui';
import { type ConversationInfo, getDetails } from './calls';
import type { Conversation } from './conversation';
import { infoOf } from './photos';
import { type ConversationRow, conversationRows, _reformatData } from './list/conversations';
import { ParentRow } from './list/ParentRow';
import { type ClassMaster, countNotifications, groupStanding } from './list/rowValues';
import { StaffRow } from './list/StaffRow';
import { ListPlaceholder } from './ListPlaceholder';
import { storedBookmarks } from './stored';
import { countBookmarks } from './keys';
import { listTexts } from './texts/list';

interface ListState {
  /** All bookmarks of the device. An open room replaces them, and its header counts them. */
  bookmarkMsg: string[];
  dataSource: ConversationRow[];
  /** The school has said which groups there are. */
  isKnown: boolean;
  /** The last fetch got no response. */
  hasFailed: boolean;
  /** By topic; staff only. */
  classMasterInfo: Record<string, ClassMaster>;
}

/** A row of the list, or a notification's data. */
type WithTopic = { topic?: string };

/** A parent who looks at the list is told sooner than by the home screen of what no notification has announced. */
const lookAgainAfter = 60_000;

/** `info` is null when the details could not be had. */
type Completed = { topic: string; info: ConversationInfo | null };

/** The member's class groups, and the only way into their rooms. */
export class GroupChatMain extends ScreenBase<'GroupChatMain', ListState> {
  readonly screenName = 'GroupChatMain';
  override state: ListState = {
    bookmarkMsg: [],
    dataSource: [],
    isKnown: false,
    hasFailed: false,
    classMasterInfo: {},
  };

  static override headerOptions(_navigation: unknown, { app }: ScreenContext): HeaderOptions {
    return { title: listTexts[app.state.language].title };
  }

  override didMount(): void {
    void storedBookmarks.get().then((bookmarkMsg) => this.setStateAsync({ bookmarkMsg }));
    this.load();
    void findMissedChats(this.app, lookAgainAfter);
  }

  /** The shell counts anew what waits for the staff. */
  override refresh(): void {
    void this._fetchDataSource();
    void findMissedChats(this.app, lookAgainAfter);
  }

  private readonly load = (): void => void this.whileBusy(() => this._fetchDataSource());

  async _fetchDataSource(): Promise<void> {
    const { client, isStale } = this.begin('list');
    const response = await fetchConversationList(client);
    if (isStale()) return;
    const hasFailed = isUnanswered(response);
    const dataSource = dataOr(response, []) ?? this.state.dataSource;
    this.setState({ dataSource, isKnown: this.state.isKnown || !hasFailed, hasFailed });
    if (isStaff(client.member)) void this.fetchConversationInfo(dataSource);
  }

  /** Finds each group's class master, one request at a time. */
  private async fetchConversationInfo(rows: ConversationRow[]): Promise<void> {
    const { client, isStale } = this.begin('masters');
    for (const { topic } of rows.filter((row) => !this.state.classMasterInfo[row.topic])) {
      const response = await getDetails(client, topic);
      if (isStale()) return;
      const data = response.ok ? response.data.group_member : [];
      const master = data.find(({ is_class_master }) => is_class_master === 'Y');
      if (!master) continue;
      const found = { photo: master.user_photo, name: master.user_name, data };
      this.setState(({ classMasterInfo }) => ({ classMasterInfo: { ...classMasterInfo, [topic]: found } }));
    }
  }

  /** Only the newest opening counts, and none over an open room: `navigate` would merge two groups' parameters. */
  private beginOpening() {
    const { client, isStale } = this.begin('opening');
    return { client, isStale: () => isStale() || this.root.references.GroupChatRoom?.closed === false };
  }

  async _fetchConversationInfo(record: WithTopic, done: (completed: Completed) => void): Promise<void> {
    const { client, isStale } = this.beginOpening();
    const topic = String(record.topic ?? '');
    const response = await getDetails(client, topic);
    if (!isStale()) done({ ...record, topic, info: response.ok ? infoOf(response.data) : null });
  }

  _goChatRoomForNotif({ info, ...record }: Completed): void {
    if (info) void this.openRoom(info.name, { ...record, info });
  }

  private onPressRow(row: ConversationRow): void {
    void this.whileBusy(() =>
      this._fetchConversationInfo(row, ({ info }) => {
        if (info) void this.openRoom(row.name, { ...row, info });
        else showToast({ kind: 'error', text: this.app._langPack[this.language].apiException.noNetwork });
      }),
    );
  }

  /** A room learns of new messages only by notifications, so it stays shut while they are off. */
  private async openRoom(title: string, rowData: Conversation): Promise<void> {
    const { client, isStale } = this.beginOpening();
    const { topic } = rowData;
    const permission = await permissions.notifications().catch(() => null);
    if (isStale()) return;
    if (permission && permission.status !== 'granted') return this.askForNotifications();

    const lastReadTime = this.root.lastReadTimes[visitKey(topic, client.member.id)] ?? '';
    this.navigation.navigate('GroupChatRoom', { title, rowData, displayUserPicker: false, lastReadTime });
  }

  private askForNotifications(): void {
    const { message, turnOnAPN, goTurnOn, iGotIt } = listTexts[this.language];
    showQuestion({
      title: message,
      message: turnOnAPN,
      buttons: [{ text: goTurnOn, onPress: () => void goToNotificationSetting() }, { text: iGotIt }],
    });
  }

  private readonly _renderListItem = ({ item: row }: { item: ConversationRow }) => {
    const { root, state } = this;
    const onPress = () => this.onPressRow(row);
    if (!isStaff(root.asyncStorage)) {
      return <ParentRow row={row} count={countNotifications(root, row.topic)} onPress={onPress} />;
    }
    const master = state.classMasterInfo[row.topic];
    return (
      <StaffRow
        row={row}
        master={master}
        standing={groupStanding(root, row.topic, master, dateText(new Date()))}
        hasBookmarks={countBookmarks(state.bookmarkMsg, root.asyncStorage.id, row.topic) > 0}
        isInFront={root.currentScreen === 'GroupChatMain'}
        onPress={onPress}
      />
    );
  };

  private readonly _renderSectionHeader = ({ section }: { section: { title: string } }) => {
    const { darkTintColor: color, lightTintColor: backgroundColor } = this.root;
    return (
      <Text role="heading" style={[styles.section, { color, backgroundColor }]}>
        {section.title || listTexts[this.language].otherGrade}
      </Text>
    );
  };

  override render() {
    const { dataSource, isKnown, hasFailed } = this.state;
    if (dataSource.length === 0) {
      return (
        <View style={styles.screen}>
          <ListPlaceholder
            emptyText={isKnown ? listTexts[this.language].emptyText : ''}
            fontSize={17}
            onRetry={hasFailed && this.load}
          />
        </View>
      );
    }
    // The rows show the shared state, so each render is one of theirs too.
    const list = { renderItem: this._renderListItem, keyExtractor: topicOf, extraData: {} };
    return (
      <View style={styles.screen}>
        {hasFailed && <RetryLine what="notUpdated" onRetry={this.load} />}
        {isStaff(this.root.asyncStorage) ? (
          <SectionList
            {...list}
            sections={_reformatData(dataSource)}
            renderSectionHeader={this._renderSectionHeader}
            ItemSeparatorComponent={Separator}
          />
        ) : (
          <FlatList {...list} data={dataSource} contentContainerStyle={styles.cards} />
        )}
      </View>
    );
  }
}

/** Without grades staff see no groups. */
async function fetchConversationList(client: Client): Promise<ApiResponse<ConversationRow[]>> {
  const { member } = client;
  const grades = isStaff(member) && (await schoolGrades(client, 'year_id lang checksum', member.school_info.year_id));
  if (grades && !(grades.ok && grades.data.length > 0)) return grades.ok ? { ...grades, data: [] } : grades;
  const groups = await getConversations(client);
  return groups.ok ? { ...groups, data: conversationRows(groups.data, grades ? grades.data : []) } : groups;
}

const topicOf = ({ topic }: ConversationRow) => topic;

const Separator = () => <View style={styles.separator} />;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: grey.fill },
  cards: { paddingVertical: 5 },
  section: { paddingVertical: 6, paddingHorizontal: space.m, fontSize: 14, fontWeight: '700' },
  separator: { height: 1 },
});
