/** The account as the back ends know it: as typed, with the chosen school's code behind "@". */
export function accountName({ userName, schoolCode }: { userName: string; schoolCode: string }): string {
  const school = schoolCode.trim();
  return userName.trim() + (school && `@${school}`);
}
