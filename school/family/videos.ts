import { type AskedBy, memberCall, Misunderstanding, page, success } from '../core/call';
import type { Member } from '../world/members';
import { classOf } from '../world/roll';
import { schoolId } from '../world/settings';
import { type SchoolVideo, youtubeId } from '../world/videos';

type Asked = AskedBy<Member>;

const path = '/api/app/school/school_video';

function rowOf(video: SchoolVideo, { origin, lang }: Asked) {
  const urls = { youtube: '', file: `${origin}/shelf/balloons.mp4`, link: `${origin}/videos/${video.id}` };
  return {
    id: video.id,
    video_id: video.id + 70_000,
    // Numbers may come as texts.
    video_type: { youtube: 1, file: '2', link: 3 }[video.kind],
    video_name: video.title[lang],
    video_url: urls[video.kind],
    embed_url: video.kind === 'youtube' ? `${origin}/youtube/embed/${youtubeId(video)}?rel=0` : '',
    thumbnail: `${origin}/shelf/${video.picture}`,
    create_time: video.created,
    share_type: video.level.toUpperCase(),
  };
}

/** The older list sends no `limit`, and gets everything. */
const listed = (videos: SchoolVideo[], asked: Asked) =>
  success((asked.field('limit') === '' ? videos : page(videos, asked).rows).map((video) => rowOf(video, asked)));

/** Staff see every video; a family those of the school and those shared with the child. */
function visibleVideos({ world, session }: Asked): SchoolVideo[] {
  const { account } = session.holder;
  if (account.kind !== 'STUDENT') return world.videos;
  const classes = world.years.flatMap((year) => classOf(world, account, year) ?? []);
  const ids = {
    grade: classes.map(({ grade }) => grade.id),
    class: classes.map(({ id }) => id),
    student: [account.id],
  };
  return world.videos.filter(({ level, sharedWith }) => level === 'school' || ids[level].includes(sharedWith));
}

function videosOf(level: SchoolVideo['level'], id: string, asked: Asked) {
  const year = asked.field('year_id');
  const matches = (video: SchoolVideo) =>
    video.level === level && video.sharedWith === id && (year === '' || video.yearId === year);
  return listed(asked.world.videos.filter(matches), asked);
}

/** A family asks only for its own child: by the member id, in the older list by the account id. */
function pupilAsked({ field, session }: Asked): string {
  const { account } = session.holder;
  if (account.kind !== 'STUDENT') return field('user_id');
  const own = field('limit') === '' ? `a${account.id}` : account.id;
  if (field('user_id') !== own) throw new Misunderstanding(`expected user_id "${own}"`);
  return account.id;
}

/** That of the video list, and that of the older one. */
const forms = (id: string) => [`accessToken lang ${id} offset limit checksum`, `accessToken year_id ${id} lang`];

export const calls = [
  memberCall(`${path}/get_video_list`, 'accessToken lang school_id offset limit checksum', (asked) => {
    if (asked.field('school_id') !== schoolId) throw new Misunderstanding(`expected school_id "${schoolId}"`);
    return listed(visibleVideos(asked), asked);
  }),
  memberCall(
    `${path}/get_school_video_list`,
    ['accessToken lang year_id offset limit checksum', 'accessToken year_id lang'],
    (asked) => videosOf('school', asked.field('year_id'), asked),
  ),
  memberCall(`${path}/get_grade_video_list`, forms('grade_id'), (asked) =>
    videosOf('grade', asked.field('grade_id'), asked),
  ),
  memberCall(`${path}/get_class_video_list`, forms('class_id'), (asked) =>
    videosOf('class', asked.field('class_id'), asked),
  ),
  memberCall(`${path}/get_student_video_list`, forms('user_id'), (asked) =>
    videosOf('student', pupilAsked(asked), asked),
  ),
];
