import type { SchoolGrade } from '../../directory';
import { sameId } from '../../lib/sameId';
import type { ChatConversation } from '../../shell';
import { takesPart } from '../conversation';

export interface ConversationRow extends ChatConversation {
  /** Empty for parents, and when the school year has no such grade. */
  grade_name: string;
}

/** What schools put into a group's name besides the class's own. */
const gradeWords = ['小組班', '幼班', '低班', '高班', '幼兒班', '新學年K.1(2425)', '通告測試'];

const levels = [/^(PN|預備班|學前班|小組班)/, /^(K1|初班|幼班|幼兒班)/, /^(K2|低班)/, /^(K3|高班)/, /^/];

const levelOf = ({ grade_name }: ConversationRow): number => levels.findIndex((level) => level.test(grade_name));

const byName = (one: ConversationRow, other: ConversationRow): number =>
  Number(one.name > other.name) - Number(one.name < other.name);

/** The class groups in which the member chats, by level and name. Parents pass no grades. */
export function conversationRows(groups: ChatConversation[], grades: readonly SchoolGrade[]): ConversationRow[] {
  return groups
    .filter((group) => group.type === '3' && takesPart(group))
    .map((group) => {
      const grade_name = grades.find(({ id }) => sameId(id, group.topic.split('-')[1]))?.title ?? '';
      const name = [...gradeWords, grade_name].reduce((rest, word) => rest.replace(word, ''), group.name);
      return { ...group, name, grade_name };
    })
    .sort((one, other) => levelOf(one) - levelOf(other) || byName(one, other));
}

/** The rows by grade, in the order in which the grades first occur. */
export function _reformatData(rows: ConversationRow[]): { title: string; data: ConversationRow[] }[] {
  const titles = new Set(rows.map(({ grade_name }) => grade_name));
  return [...titles].map((title) => ({ title, data: rows.filter(({ grade_name }) => grade_name === title) }));
}
