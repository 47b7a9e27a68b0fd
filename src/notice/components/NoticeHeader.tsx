import { memo } from 'react';
import { View } from 'react-native';
import { withoutQuery } from '../../lib/withoutQuery';
import { fileKind } from '../../viewers';
import type { NoticeAttachment } from '../records';
import { Attachments } from './Attachments';
import { ContentSection, type ContentSectionProps } from './ContentSection';
import { ReplyTitle, type ReplyTitleProps } from './ReplyTitle';

interface NoticeHeaderProps extends Omit<ContentSectionProps, 'onPicture'>, ReplyTitleProps {
  hasQuestions: boolean;
  onFile: (file: NoticeAttachment) => void;
  onHeight: (height: number) => void;
}

/** What stands above the questions: the notice, its files, and the title of the reply form. An answer leaves it alone. */
export const NoticeHeader = memo(function NoticeHeader(props: NoticeHeaderProps) {
  const { hasQuestions, editing, onEdit, onFile, onHeight, ...content } = props;
  // Many a picture's url doesn't say that it is one.
  const openPicture = (file: string) => onFile({ file, file_name: fileKind(withoutQuery(file)) ? '' : 'photo.jpg' });
  return (
    <View onLayout={({ nativeEvent: { layout } }) => onHeight(layout.height)}>
      <ContentSection {...content} onPicture={openPicture} />
      <Attachments notice={content.notice} onOpen={onFile} />
      {hasQuestions && <ReplyTitle editing={editing} onEdit={onEdit} />}
    </View>
  );
});
