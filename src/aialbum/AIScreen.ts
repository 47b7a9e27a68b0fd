import { type LiveScreens, ScreenBase, unlessUnsent } from '../shell';
import { type AlbumService, serviceOf } from './calls';
import type { AIParams } from './params';
import { initialShared, type SharedState } from './shared';

type AIRoute =
  | 'AIConsent'
  | 'AIFaceDetector'
  | 'AIUpload'
  | 'AISetupDone'
  | 'AIPhotoList'
  | 'AIPhotoSectionList'
  | 'AIPhotoCarousel';

export type Hub = LiveScreens['AIAlbumList'];

/** The registry keeps a closed screen, and what that holds may be a sibling's. */
export const ifOpen = <Entry extends { closed: boolean }>(entry: Entry | undefined): Entry | undefined =>
  entry?.closed ? undefined : entry;

/** A screen above the album list, which is the hub of the AI album. It acts for the child whose token it was given. */
export abstract class AIScreen<Name extends AIRoute, State extends object = object> extends ScreenBase<Name, State> {
  /** The one that was open when this screen opened: a later one may be another child's. */
  protected readonly hub: Hub | undefined = ifOpen(this.root.references.AIAlbumList);

  protected get shared(): SharedState {
    return this.hub?.state ?? initialShared;
  }

  protected get service(): AlbumService {
    return serviceOf(this.root, this.params.tamsaplumoToken);
  }

  /** What each screen hands to the next. */
  protected get handOver(): AIParams {
    return { tamsaplumoToken: this.params.tamsaplumoToken, parent: this };
  }

  protected returnToHub(): void {
    if (!this.closed) this.navigation.navigate('AIAlbumList');
  }

  /** Leaves the set-up, which may have changed the consent and the faces. */
  protected readonly leaveSetup = (): void =>
    void unlessUnsent(this.app, () => {
      void this.hub?._fetchConsent();
      this.returnToHub();
    });

  /** Takes a step of the set-up, once nothing that a notification has opened lies above it. */
  protected whenOnTop(step: () => void): void {
    if (this.navigation.isOnTop) step();
    else this.after(1500, () => this.whenOnTop(step));
  }

  /** Goes on once the camera may be used, unless the screen has closed by then. */
  protected withCamera(next: () => void): void {
    this.app._checkMultiplePermissions('photoCamera', () => this.closed || next());
  }
}
