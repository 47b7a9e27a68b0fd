import { useMemo } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { settings } from '../../platform/settings';
import { system } from '../../platform/system';
import type { FamilySession, RootState } from '../../shell';
import { RenderOn } from '../../ui';
import { tilePictures, type TilePictures } from '../../ui/editionPictures';
import { pictures } from '../../ui/pictures';
import { langPack } from '../texts';
import { tilesFor, type Tile as TileRecord } from '../tiles';
import { Tile } from './Tile';
import { badgesOf, TileBadges, tileLabel } from './TileBadges';

interface TileGridProps {
  root: Readonly<RootState>;
  member: FamilySession;
  tablet: boolean;
  onPress: (tile: TileRecord) => void;
}

const ownEdition = Object.values(settings.bundleId.TAMSA_APP).includes(system.bundleId);

/** The edition's own picture, or the usual one where its set has none. */
const pictureOf = ({ picture }: TileRecord, iconSets: TilePictures) =>
  picture === 'kindergartenApp' ? pictures.kindergartenApp : (iconSets[picture] ?? tilePictures.TAMSA_APP[picture]);

/** The features that the school has switched on for this member. */
export function TileGrid({ root, member, tablet, onPress }: TileGridProps) {
  const { screenWidth, language, iconSets, region } = root;
  const titles = { ...langPack[language], siblingApp: 'TAMSAPLUMO' };
  const tiles = useMemo(() => tilesFor({ member, region, ownEdition }), [member, region]);
  // Phones add widths up with rounding errors: three exact thirds don't fit into every screen, and the third tile wraps.
  const width = Math.floor(screenWidth / (tablet ? 5 : 3));
  return (
    <ScrollView contentContainerStyle={[styles.grid, { width: screenWidth }]}>
      {tiles.map((tile) => {
        const badges = badgesOf(tile.name, root);
        return (
          <RenderOn key={tile.name} values={[tiles, language, screenWidth, tablet, ...Object.values(badges)]}>
            {() => (
              <Tile
                title={titles[tile.name]}
                label={tileLabel(titles[tile.name], badges, language)}
                picture={pictureOf(tile, iconSets)}
                width={width}
                tablet={tablet}
                onPress={() => onPress(tile)}
              >
                <TileBadges {...badges} />
              </Tile>
            )}
          </RenderOn>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingTop: 5 },
});
