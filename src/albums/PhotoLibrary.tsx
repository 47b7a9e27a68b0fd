import { toggled } from '../lib/toggled';
import { ScreenBase, tellRefusal } from '../shell';
import { DeviceGrid } from '../ui/photos';
import { handBack } from '../viewers';
import { pickPhotos } from './photos/pickPhotos';

interface PhotoLibraryState {
  /** They stay in the grid: only what the system's picker gives is handed back. */
  selectedPhotos: string[];
}

/** Opens the system's photo picker for the screen before it, with the phone's photos behind it. */
export class PhotoLibrary extends ScreenBase<'PhotoLibrary', PhotoLibraryState> {
  readonly screenName = 'PhotoLibrary';
  readonly kind = 'photo';
  override readonly orientation = 'unchanged';
  override state: PhotoLibraryState = { selectedPhotos: [] };

  private get limit(): number {
    return this.openedFrom === 'NewNoticeContent' ? 1 : 20;
  }

  override didMount(): void {
    this.after(1000, () => void this._initImagePicker());
  }

  async _initImagePicker(): Promise<void> {
    const { isStale } = this.begin();
    const uris = await pickPhotos(this.app, this.limit);
    if (isStale()) return;
    if (uris.length === 0) this.navigation.goBack();
    else handBack(this, this.openedFrom, uris, () => this.params.callback?.(uris));
  }

  private readonly toggle = (uri: string): void => {
    const selectedPhotos = toggled(this.state.selectedPhotos, uri);
    this.setState({ selectedPhotos });
    this.navigation.setParams({ selectedPhotos: selectedPhotos.length });
  };

  private readonly onRefused = (): void => tellRefusal(this.app, 'photoLibrary');

  render() {
    return (
      <DeviceGrid
        kind="photo"
        waitsForPull
        selected={this.state.selectedPhotos}
        limit={this.limit}
        onPress={this.toggle}
        onRefused={this.onRefused}
      />
    );
  }
}
