import { type Field, isUnanswered, read } from '../../api';
import { checksum, type Client, type Operation } from '../../shell';
import type { Filters, Mode } from './filters';
import { type SchoolVideo, schoolVideo } from './schoolVideo';

function getVideoPage(client: Client, filters: Filters, offset: number) {
  const everyVideo: [string, Field] = ['get_video_list', ['school_id', client.member.school_id]];
  const byMode: Record<Mode, [call: string, whose: Field]> = {
    all: everyVideo,
    bookmark: everyVideo,
    school: ['get_school_video_list', ['year_id', filters.yearId]],
    grade: ['get_grade_video_list', ['grade_id', filters.gradeId]],
    class: ['get_class_video_list', ['class_id', filters.classId]],
    student: ['get_student_video_list', ['user_id', filters.studentId]],
  };
  const [call, whose] = byMode[filters.mode];
  return client.load(
    `/api/app/school/school_video/${call}`,
    [['accessToken', client.token], ['lang', client.language], whose, ['offset', offset], ['limit', 50], checksum],
    read.list(schoolVideo),
  );
}

/**
 * A mode's videos, after those that an earlier call brought. "all" and "bookmark" read on until a page is empty, the
 * others only their first page. `isWhole` is false when a page got no response.
 */
export async function getVideos({ client, isStale }: Operation, filters: Filters, held: readonly SchoolVideo[]) {
  const readsOn = filters.mode === 'all' || filters.mode === 'bookmark';
  const videos = [...held];
  for (;;) {
    const response = await getVideoPage(client, filters, videos.length);
    const page = response.ok ? response.data : [];
    videos.push(...page);
    if (page.length === 0 || !readsOn || isStale()) return { videos, isWhole: !isUnanswered(response) };
  }
}
