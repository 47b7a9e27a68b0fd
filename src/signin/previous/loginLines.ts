import type { LanguageCode } from '../../lib/languages';
import type { ListedLogin } from '../../shell';

/** A name with a note in brackets; what is missing is left out. */
const withNote = (name: string, note: string) => [name, note && `(${note})`].filter(Boolean).join(' ');

/** The texts of a remembered sign-in's row. Many classes' names begin with their grade's, which then shows once. */
export function loginLines(login: ListedLogin, language: LanguageCode) {
  const grade = login.gradeName[language];
  const gradeAndClass = grade + login.className[language].replace(grade, '');
  return {
    member: withNote(login.userName[language], login.accPassport),
    school: login.schoolName[language],
    schoolClass: login.userType === 'STUDENT' ? withNote(gradeAndClass, login.classType) : '',
  };
}
