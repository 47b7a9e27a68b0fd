import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { sameId } from '../../lib/sameId';
import { system } from '../../platform/system';
import { type FamilyPermit, isSchoolAccount, type RootState } from '../../shell';
import { Glyph, grey, radius, RemoteImage, space, Text, useTheme } from '../../ui';
import { memberPictures, pictures } from '../../ui/pictures';
import { columnShare } from '../../wizard';
import { familyLimit, familyOf, kindOf } from '../family';
import { bind3Pack, bindPack } from '../texts';

interface FamilyTilesProps {
  root: RootState;
  /** Makes the members' tiles a choice; the one who is signed in on the platform is marked. */
  onChoose?: (entry: FamilyPermit) => void;
  /** Puts the add tile after them. */
  onAdd?: () => void;
}

const sizes = system.os === 'ios' ? { text: 16, badge: 12, marker: 20 } : { text: 14, badge: 10, marker: 18 };
const ringWidth = 4;
const inactive = '#CCC';

const circleIn = (tileWidth: number) => ({ width: tileWidth - 60, height: tileWidth - 60 });

/** The school accounts of the platform family, two to a row. */
export function FamilyTiles({ root, onChoose, onAdd }: FamilyTilesProps) {
  const family = familyOf(root);
  // Whole points: a fraction too much would push the second tile off its row.
  const width = Math.floor((root.screenWidth * columnShare(root)) / 2);
  const ringOf = ({ permit_user }: FamilyPermit) =>
    sameId(permit_user, root.tamsaplumoAsyncStorage.id) ? 'blue' : inactive;
  return (
    <View style={[styles.tiles, { width: 2 * width }, family.length === 1 && styles.centred]}>
      {family.filter(isSchoolAccount).map((entry, index) => (
        <MemberTile
          key={index}
          entry={entry}
          width={width}
          ring={onChoose && ringOf(entry)}
          onPress={onChoose && (() => onChoose(entry))}
        />
      ))}
      {onAdd && <AddTile width={width} isFull={family.length >= familyLimit} onPress={onAdd} />}
    </View>
  );
}

interface TileProps {
  width: number;
  onPress: (() => void) | undefined;
}

function Tile({ width, onPress, children }: TileProps & { children: ReactNode }) {
  if (!onPress)
    return (
      <View accessible testID="family-tile" style={[styles.tile, { width }]}>
        {children}
      </View>
    );
  return (
    <Pressable
      role="button"
      testID="family-tile"
      onPress={onPress}
      style={({ pressed }) => [styles.tile, { width }, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  );
}

function MemberTile({ entry, ring, ...tile }: TileProps & { entry: FamilyPermit; ring: string | undefined }) {
  const { noName, accountTypes } = bindPack[useTheme().language];
  const { label, color } = kindOf(entry);
  const builtIn = entry.permit_img ? undefined : memberPictures[entry.permit_bg_id];
  return (
    <Tile {...tile}>
      <View
        testID="tile-circle"
        style={[styles.circle, circleIn(tile.width), ring ? { borderWidth: ringWidth, borderColor: ring } : null]}
      >
        <RemoteImage
          uri={entry.permit_img}
          fit="contain"
          standIn={builtIn ?? pictures.portraitBlank}
          style={styles.picture}
        />
      </View>
      <View style={styles.line}>
        <Glyph name="bookmark" size={sizes.marker} color={color} />
        <Text numberOfLines={1} ellipsizeMode="middle" style={styles.text}>
          {entry.permit_user_name || noName}
        </Text>
      </View>
      <View style={styles.line}>
        {entry.permit_grade_type !== '' && (
          <View style={[styles.badge, { backgroundColor: color }]}>
            <Text style={styles.grade}>{entry.permit_grade_type}</Text>
          </View>
        )}
        <Text numberOfLines={1} ellipsizeMode="middle" style={[styles.text, { color }]}>
          {accountTypes[label]}
        </Text>
      </View>
    </Tile>
  );
}

function AddTile({ isFull, ...tile }: TileProps & { isFull: boolean }) {
  const { themeColor, language } = useTheme();
  return (
    <Tile {...tile}>
      <View style={[styles.circle, circleIn(tile.width), { backgroundColor: isFull ? inactive : themeColor }]}>
        <Glyph name="add" size={36} color={grey.white} />
      </View>
      <Text style={[styles.text, styles.addLabel, isFull && { color: inactive }]}>{bind3Pack[language].addKid}</Text>
    </Tile>
  );
}

const styles = StyleSheet.create({
  tiles: { alignSelf: 'center', flexDirection: 'row', flexWrap: 'wrap' },
  centred: { justifyContent: 'center' },
  tile: { alignItems: 'center', gap: space.xs, paddingVertical: space.s, paddingHorizontal: space.xs },
  pressed: { opacity: 0.6 },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: space.xs,
    overflow: 'hidden',
    borderRadius: radius.round,
    backgroundColor: '#DDD',
  },
  picture: { width: '100%', height: '100%', borderRadius: radius.round },
  line: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: space.xs },
  text: { flexShrink: 1, fontSize: sizes.text, color: '#000' },
  addLabel: { textAlign: 'center' },
  badge: { paddingVertical: 2, paddingHorizontal: space.s, borderRadius: radius.round },
  grade: { fontSize: sizes.badge, fontWeight: '700', color: grey.white },
});
