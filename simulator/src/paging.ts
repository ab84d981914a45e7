import { badRequest } from "./area";

/** The parameters of a list request, from its URL or its body. */
export interface PageQuery {
  pageSize?: string | number;
  page?: string | number;
  textSearch?: string;
  sortProperty?: string;
  /** "ASC" or "DESC". */
  sortOrder?: string;
  /** Bounds of `createdTime`, both included. */
  startTime?: string | number;
  endTime?: string | number;
}

interface PageData<T> {
  data: T[];
  totalPages: number;
  totalElements: number;
  hasNext: boolean;
}

type Read<T> = (item: T, property: string) => unknown;

const member = (item: unknown, property: string) => (item as Record<string, unknown>)[property];

const wholeNumber = (text: string | number | undefined, least: number, name: string) => {
  const number = Number(text);
  if (text === undefined || text === "" || !Number.isInteger(number) || number < least)
    throw badRequest(`Incorrect ${name} '${text ?? ""}'`);
  return number;
};

const comparable = (value: unknown) => (typeof value === "string" ? value.toLowerCase() : value);

/** Numbers before texts, and whatever has no value first. */
const compare = (a: unknown, b: unknown) => {
  if (a === b) return 0;
  if (a == null) return -1;
  if (b == null) return 1;
  if (typeof a !== typeof b) return typeof a === "number" ? -1 : 1;
  return a < b ? -1 : 1;
};

function sorted<T>(items: T[], property: string, direction: string, read: Read<T>) {
  const sign = direction.toUpperCase() === "DESC" ? -1 : 1;
  return items
    .map((item) => ({ item, value: comparable(read(item, property)) }))
    .toSorted((a, b) => sign * compare(a.value, b.value))
    .map(({ item }) => item);
}

/**
 * The requested page of `items`, after search and sort. `read` returns a property of an item by its name in the query;
 * `searched` are the properties for the text search.
 */
export function pageOf<T>(
  items: Iterable<T>,
  query: PageQuery,
  read: Read<T> = member,
  searched: readonly string[] = ["name"],
): PageData<T> {
  const pageSize = wholeNumber(query.pageSize, 1, "page size");
  const page = wholeNumber(query.page, 0, "page");
  let found = [...items];

  const text = query.textSearch?.trim().toLowerCase();
  if (text)
    found = found.filter((item) =>
      searched.some((property) => {
        const value = read(item, property);
        return typeof value === "string" && value.toLowerCase().includes(text);
      }),
    );
  const { startTime, endTime } = query;
  if (startTime !== undefined) {
    const start = wholeNumber(startTime, 0, "start time");
    found = found.filter((item) => Number(read(item, "createdTime")) >= start);
  }
  if (endTime !== undefined) {
    const end = wholeNumber(endTime, 0, "end time");
    found = found.filter((item) => Number(read(item, "createdTime")) <= end);
  }
  if (query.sortProperty) found = sorted(found, query.sortProperty, query.sortOrder ?? "ASC", read);

  return {
    data: found.slice(page * pageSize, (page + 1) * pageSize),
    totalPages: Math.ceil(found.length / pageSize),
    totalElements: found.length,
    hasNext: (page + 1) * pageSize < found.length,
  };
}

/** The same page with each item in another form. */
export const mapPage = <T, R>(page: PageData<T>, form: (item: T) => R): PageData<R> => ({
  ...page,
  data: page.data.map(form),
});
