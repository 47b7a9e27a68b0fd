import type { AppType } from '../../settings/types';

/** What `require` returns for a picture: pass it to an image as its source. */
export type Picture = number;

const table = <Key extends string>(pictures: Record<Key, Picture>) => pictures;

/** The home screen's banner of a school that has none of its own (16:9). */
export const homeBanners: Record<AppType, Picture> = {
  TAMSA_APP: require('../../assets/pictures/scenes/home_banner_TAMSA_APP.png'),
  FENROW_APP: require('../../assets/pictures/scenes/home_banner_FENROW_APP.png'),
  OD_APP: require('../../assets/pictures/scenes/home_banner_OD_APP.png'),
  KV_APP: require('../../assets/pictures/scenes/home_banner_KV_APP.png'),
  WB_APP: require('../../assets/pictures/scenes/home_banner_WB_APP.png'),
};

export const pictures = table({
  /** The tile that opens the sibling kindergarten app. */
  kindergartenApp: require('../../assets/pictures/tiles/kindergarten_app.png'),
  /** The kindergarten platform's mark and name, 16:11. */
  kindergartenBannerShort: require('../../assets/pictures/things/kindergarten_banner_short.png'),

  /** For a photo of a person that is missing or still loading. */
  portraitBlank: require('../../assets/pictures/people/portrait_blank.png'),
  portraitTeacher: require('../../assets/pictures/people/portrait_teacher.png'),
  /** Where head and shoulders belong while a portrait is cropped. */
  avatarguide: require('../../assets/pictures/people/avatarguide.png'),

  /** For any other picture that is missing or still loading. */
  tempIcon: require('../../assets/pictures/things/tempIcon.png'),
  scissors: require('../../assets/pictures/things/scissors.png'),
});

export const aiAlbumPictures = table({
  /** Where the face belongs before the camera. */
  facemask1: require('../../assets/pictures/aialbum/facemask1.png'),
  /** For an album without a cover, 4:3. */
  placeholder: require('../../assets/pictures/aialbum/album_placeholder.png'),
});

/** The four pages after the AI album's set-up. What matters lies in the middle two thirds of each. */
export const walkthroughPictures: Record<'chinese' | 'english', Picture[]> = {
  chinese: [
    require('../../assets/pictures/aialbum/walkthrough_zh_01.png'),
    require('../../assets/pictures/aialbum/walkthrough_zh_02.png'),
    require('../../assets/pictures/aialbum/walkthrough_zh_03.png'),
    require('../../assets/pictures/aialbum/walkthrough_zh_04.png'),
  ],
  english: [
    require('../../assets/pictures/aialbum/walkthrough_eng_01.png'),
    require('../../assets/pictures/aialbum/walkthrough_eng_02.png'),
    require('../../assets/pictures/aialbum/walkthrough_eng_03.png'),
    require('../../assets/pictures/aialbum/walkthrough_eng_04.png'),
  ],
};

/** The built-in pictures of family members, by their number in the member's record. */
export const memberPictures: Record<number, Picture> = {
  1: require('../../assets/pictures/people/card_cat.png'),
  2: require('../../assets/pictures/people/card_bear.png'),
  3: require('../../assets/pictures/people/card_dragon.png'),
  4: require('../../assets/pictures/people/card_dog.png'),
  5: require('../../assets/pictures/people/card_robot.png'),
  6: require('../../assets/pictures/people/card_astronaut.png'),
};

/** The kinds of files that have a picture of their own. */
export const filePictures = table({
  image: require('../../assets/pictures/files/file_image.png'),
  document: require('../../assets/pictures/files/file_document.png'),
  sheet: require('../../assets/pictures/files/file_sheet.png'),
  slides: require('../../assets/pictures/files/file_slides.png'),
  pdf: require('../../assets/pictures/files/file_pdf.png'),
  video: require('../../assets/pictures/files/file_video.png'),
  sound: require('../../assets/pictures/files/file_sound.png'),
});
