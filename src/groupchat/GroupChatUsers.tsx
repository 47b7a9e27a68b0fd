import { ScrollView, StyleSheet, View } from 'react-native';
import { type HeaderOptions, ScreenBase, type ScreenContext, type ScreenNavigation } from '../shell';
import { grey, RemoteImage, RenderOn, space, Text } from '../ui';
import { pictures } from '../ui/pictures';
import { usersTexts } from './texts/users';
import { type RecipientSection, recipientSections } from './users/sections';

/** The recipients of a message, by class. It only shows. */
export class GroupChatUsers extends ScreenBase<'GroupChatUsers', { activeHeaderTitle: string }> {
  readonly screenName = 'GroupChatUsers';
  override state = { activeHeaderTitle: '' };

  /** The sections as they are drawn, from the top. */
  private readonly drawn: { title: string; height: number }[] = [];

  static override headerOptions({ params }: ScreenNavigation<'GroupChatUsers'>, { app }: ScreenContext): HeaderOptions {
    const { language } = app.state;
    const { target } = usersTexts[language];
    return { title: language === 'english' ? target + params.title : params.title + target };
  }

  private onScroll(offset: number): void {
    let bottom = 0;
    const title = this.drawn.find((section) => offset < (bottom += section?.height ?? 0))?.title;
    if (title && title !== this.state.activeHeaderTitle) this.setState({ activeHeaderTitle: title });
  }

  private renderBar(text: string) {
    return (
      <View style={[styles.bar, { backgroundColor: this.root.themeColor }]}>
        <Text role="heading" style={styles.barText}>
          {text}
        </Text>
      </View>
    );
  }

  private readonly renderSection = ({ title, heading, tiles }: RecipientSection, index: number) => {
    const { screenWidth } = this.root;
    const side = screenWidth / 4 - 1;
    return (
      <View key={index} onLayout={({ nativeEvent }) => (this.drawn[index] = { title, ...nativeEvent.layout })}>
        {this.renderBar(heading)}
        <View style={styles.tiles}>
          {tiles.map(({ name, photo }, place) => (
            <View key={place} style={[styles.tile, { height: screenWidth / 3 }]}>
              <RemoteImage uri={photo} standIn={pictures.portraitBlank} style={{ width: side, height: side }} />
              <Text numberOfLines={1} style={styles.name}>
                {name}
              </Text>
            </View>
          ))}
        </View>
      </View>
    );
  };

  override render() {
    const { activeHeaderTitle } = this.state;
    return (
      <View style={styles.screen}>
        <ScrollView scrollEventThrottle={16} onScroll={({ nativeEvent }) => this.onScroll(nativeEvent.contentOffset.y)}>
          <RenderOn values={[this.params, this.root.screenWidth]}>
            {() => recipientSections(this.params).map(this.renderSection)}
          </RenderOn>
        </ScrollView>
        {activeHeaderTitle !== '' && <View style={styles.sticky}>{this.renderBar(activeHeaderTitle)}</View>}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: grey.fill },
  bar: { height: 35, justifyContent: 'center', paddingHorizontal: space.m },
  barText: { fontSize: 13, color: grey.white },
  sticky: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
  tiles: { flexDirection: 'row', flexWrap: 'wrap' },
  tile: { width: '25%', overflow: 'hidden', borderWidth: 0.5, borderColor: grey.line, backgroundColor: grey.white },
  name: { marginVertical: 'auto', paddingHorizontal: 2, fontSize: 11, color: '#000', textAlign: 'center' },
});
