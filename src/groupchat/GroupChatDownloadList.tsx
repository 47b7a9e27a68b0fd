import { FlatList, type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { type HeaderOptions, ScreenBase, type ScreenContext } from '../shell';
import { grey, IconButton, showQuestion, Text } from '../ui';
import { CacheTile, tileKind } from './cache/CacheTile';
import { emptyCache, listCache } from './cache/mediaCache';
import type { MediaKind } from './messages';
import { openMedia } from './openMedia';
import { cacheTexts } from './texts/cache';
import { labels } from './texts/labels';

interface DownloadListState {
  viewWidth: number;
  /** Local URIs. */
  dataSource: string[];
}

const columnNum = 3;

/** What a group's room has brought onto the device. */
export class GroupChatDownloadList extends ScreenBase<'GroupChatDownloadList', DownloadListState> {
  readonly screenName = 'GroupChatDownloadList';
  override state: DownloadListState = { viewWidth: 0, dataSource: [] };

  static override headerOptions(_navigation: unknown, { app }: ScreenContext): HeaderOptions {
    const { language, references } = app.state;
    const { title, message, doYouConfirm, yes, no } = cacheTexts[language];
    const empty = () => void references.GroupChatDownloadList?._emptyDownload();
    const ask = () =>
      showQuestion({ title: message, message: doYouConfirm, buttons: [{ text: yes, onPress: empty }, { text: no }] });
    const label = labels[language].clearCache;
    return {
      title,
      right: <IconButton name="trash-outline" label={label} size={22} color={grey.white} onPress={ask} />,
    };
  }

  override didMount(): void {
    void this._fetchDataSource();
  }

  async _fetchDataSource(): Promise<void> {
    const dataSource = await listCache(this.params.topic).catch(() => null);
    if (dataSource) await this.setStateAsync({ dataSource });
  }

  /** Also after a failure the list shows what is left. */
  async _emptyDownload(): Promise<void> {
    await emptyCache(this.params.topic).catch(() => undefined);
    await this._fetchDataSource();
  }

  private readonly open = (kind: MediaKind, uri: string) => openMedia(this, kind, [uri], { store: 'app' });

  private readonly measure = ({ nativeEvent }: LayoutChangeEvent) =>
    this.setState({ viewWidth: nativeEvent.layout.width });

  override render() {
    const { dataSource, viewWidth } = this.state;
    const side = ((viewWidth || this.root.screenWidth) - 2) / columnNum;
    const isInFront = this.root.currentScreen === 'GroupChatDownloadList';
    const tiles = dataSource.flatMap((uri) => {
      const kind = tileKind(uri);
      return kind ? [{ uri, kind }] : [];
    });
    return (
      <View style={styles.screen} onLayout={this.measure}>
        {dataSource.length === 0 ? (
          <Text style={styles.empty}>{cacheTexts[this.language].emptyText}</Text>
        ) : (
          <FlatList
            data={tiles}
            numColumns={columnNum}
            initialNumToRender={5}
            keyExtractor={({ uri }) => uri}
            renderItem={({ item }) => <CacheTile {...item} side={side} isInFront={isInFront} onOpen={this.open} />}
            contentContainerStyle={styles.grid}
          />
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', backgroundColor: grey.white },
  empty: { fontSize: 16, color: '#000', textAlign: 'center' },
  grid: { padding: 1 },
});
