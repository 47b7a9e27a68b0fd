export const attendance = '/api/app/school/attendance';
