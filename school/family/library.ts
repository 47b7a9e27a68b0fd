import { type AskedBy, memberCall, Misunderstanding, page, refusal, success } from '../core/call';
import { type Book, bookCategories, bookMedia } from '../world/library';
import type { Member } from '../world/members';

type Asked = AskedBy<Member>;

const path = '/api/app/school/library';

const loginOf = (asked: Asked) => asked.session.holder.account.login;

const quotaOf = (asked: Asked) =>
  asked.world.bookQuota - asked.world.books.filter(({ reservedBy }) => reservedBy === loginOf(asked)).length;

const shelfState = ({ onLoan, reservedBy }: Book) => (onLoan ? '2' : reservedBy ? '4' : '0');

/** A book on loan can be reserved too. */
function bookStatus({ onLoan, reservedBy }: Book, login: string): string {
  if (reservedBy === undefined) return 'AVAILABLE';
  if (reservedBy === login) return 'RESERVED_BY_USER';
  return onLoan ? 'LEND_RESERVED' : 'RESERVED';
}

function bookAsked({ world, field }: Asked): Book {
  const book = world.books.find(({ id }) => String(id) === field('resource_id'));
  if (!book) throw new Misunderstanding(`there is no book "${field('resource_id')}"`);
  return book;
}

export const calls = [
  memberCall(`${path}/get_book_list`, 'accessToken search category medium status offset limit', (asked) => {
    const fits = (name: string, value: number | string) => ['', String(value)].includes(asked.field(name));
    const rows = asked.world.books
      .filter(({ title }) => title.toLowerCase().includes(asked.field('search').toLowerCase()))
      .filter((book) => fits('category', book.category.id) && fits('medium', book.medium.id))
      .filter((book) => fits('status', shelfState(book)))
      .map((book) => ({
        resource_id: book.id,
        group_id: book.groupId,
        title: book.title,
        category: book.category.name,
        type: book.medium.name,
        status: shelfState(book),
        book_status: bookStatus(book, loginOf(asked)),
      }));
    return success(page(rows, asked));
  }),

  memberCall(`${path}/get_book_quota`, 'accessToken', (asked) => success({ count: quotaOf(asked) })),

  memberCall(`${path}/reserve_book`, 'accessToken resource_id resource_group', (asked) => {
    const book = bookAsked(asked);
    if (asked.field('resource_group') !== String(book.groupId)) throw new Misunderstanding("expected the book's group");
    if (book.reservedBy !== undefined || quotaOf(asked) <= 0) return refusal(0);
    book.reservedBy = loginOf(asked);
    return success();
  }),

  memberCall(`${path}/cancel_reserved_book`, 'accessToken resource_id', (asked) => {
    const book = bookAsked(asked);
    if (book.reservedBy !== loginOf(asked)) return refusal(0);
    book.reservedBy = undefined;
    return success();
  }),

  memberCall(`${path}/get_category_list`, 'accessToken', () =>
    success(bookCategories.map(({ id, name }) => ({ category_id: id, category_name: name }))),
  ),

  memberCall(`${path}/get_medium_list`, 'accessToken', () =>
    success(bookMedia.map(({ id, name }) => ({ type_id: id, type_name: name }))),
  ),
];
