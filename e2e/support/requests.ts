import type { School } from '../../school/server';

/** The requests whose path ends like this, in their order. */
export const requestsTo = (school: School, path: string) =>
  school.received.filter((request) => request.path.endsWith(path));

/**
 * The fields of the last request to a path (or of the one at `index`) in their order, each as "name=value". A valid
 * token reads as its member, so that one comparison also says in whose name the request went out:
 * `['accessToken=<lokyi>', 'checksum=', 'lang=english']`.
 */
export function sentFields(school: School, path: string, index = -1): string[] {
  const request = requestsTo(school, path).at(index);
  if (!request) throw new Error(`The school has received no such request to ${path}.`);
  return request.fields.map(([name, value]) => {
    const isToken = request.member !== undefined && ['accessToken', 'access_token'].includes(name);
    return `${name}=${isToken ? `<${request.member}>` : value}`;
  });
}

/** The ways in which a call fails. */
export const faults = [{ result: 0 }, 'no JSON', 'no answer'] as const;
