import { openCall, platformCall, refusal, success } from '../core/call';

const noSuchToken = 21;

/** The one item that the platform holds: a film in several languages, with a worksheet. */
const filmId = '9001';

export const calls = [
  // The school's own videos are no items of the platform: their log comes with empty ids, and is refused.
  openCall('/main/set_log', 'access_token device_id id location type value', ({ field, world }) =>
    world.tokens.platform.find(field('access_token')) ? success() : refusal(noSuchToken),
  ),

  platformCall('/main/get_item', 'access_token device_id id', ({ field, origin }) => {
    const spoken = (vo_lang: string, lang: string, name: string) => ({
      vo_lang,
      lang,
      file: `${origin}/shelf/${name}`,
    });
    const items = [
      { item_type: 'worksheet', lang: [spoken('ENGLISH', 'en', 'timetable.pdf')] },
      {
        item_type: 'video',
        lang: [
          spoken('ENGLISH', 'en', 'balloons.mp4'),
          spoken('CANTONESE', 'zh', 'song.mp3'),
          spoken('PUTONGHUA', 'cn', 'song.mp3'),
        ],
      },
    ];
    return success(field('id') === filmId ? items : []);
  }),
];
