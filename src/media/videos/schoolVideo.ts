import { read, type Read } from '../../api';
import type { VideoPlayerParams } from '../../viewers';

export const videoType = { youtube: 1, file: 2, link: 3 } as const;

export const schoolVideo = read.record({
  id: read.id,
  video_type: read.number,
  video_name: read.text,
  video_url: read.text,
  embed_url: read.text,
  thumbnail: read.text,
  create_time: read.text,
  /** The level that it is shared with, in any case: "SCHOOL", "GRADE", "CLASS" or "STUDENT". */
  share_type: read.text,
});
export type SchoolVideo = Read<typeof schoolVideo>;

/** A video file plays straight from its url, and can be saved or shared. */
export const playerParams = ({ video_url }: SchoolVideo): VideoPlayerParams => ({
  videos: [video_url],
  streamingVideos: [],
  isDownload: true,
  skipDownload: true,
});
