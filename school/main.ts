/*
 * Starts the school on a port and prints a greeting once it is open. The exported function tries
 * one port after another until startSchool succeeds, then passes that port and the sample sign-ins
 * of the new world to greet, which formats and prints them.
 */
import { startSchool } from './server';
import { password, sampleSignIns } from './world/accounts';
import { toAdd } from './world/members';

/**
 * The escape codes are written only to a terminal, so output sent to a file or a pipe stays plain
 * text.
 */
const coloured = (code: number) => (text: string) => (process.stdout.isTTY ? `\x1b[${code}m${text}\x1b[0m` : text);
const strong = coloured(1);
const yellow = coloured(33);
const blue = coloured(36);

/** Opens the school for `npm start`, at PORT (8400) or the next free one, and says where it is and who may come in. */
export async function openSchool(devServer?: string) {
  const complain = (sentence: string) => console.warn(`  ${yellow('not understood')}  ${sentence}`);
  const options = { host: process.env['HOST'] ?? 'localhost', devServer, pushes: true, complain };
  // No end condition stands here: the loop is left by the return or by an error that is thrown on.
  for (let port = Number(process.env['PORT'] ?? 8400); ; port += 1) {
    try {
      const { world } = await startSchool({ ...options, port });
      return greet(port, sampleSignIns(world.accounts));
    } catch (error) {
      // Only a taken port leads to another round: with 8400 in use, 8401 is tried next.
      if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    }
  }
}

function greet(port: number, accounts: { login: string; about: string }[]) {
  const width = Math.max(...accounts.map(({ login }) => login.length));
  // Padded before it is coloured, because padEnd would count the escape characters as part of the
  // width.
  const rows = accounts.map(({ login, about }) => `    ${blue(login.padEnd(width))}  ${about}`);
  console.log(`
  The app and its school:  ${strong(`http://localhost:${port}`)}

  Sign in with the password ${strong(password)} as
${rows.join('\n')}

  "Add Account" takes the user code ${strong(toAdd.userCode)} with the school code ${strong(toAdd.schoolCode)}
  Verification codes are mailed to ${strong(`http://localhost:${port}/mailbox`)}

  Ctrl+C ends it.
`);
}
