/*
 * Checks paging against five lamps whose names mix upper and lower case and whose creation times
 * run from 0 to 40. The first table compares only the names on the returned page.
 */
import { expect, test } from "vitest";
import { pageOf } from "./paging";

const lamps = ["Hall", "attic", "Bath", "Cellar", "hallway"].map((name, at) => ({
  name,
  createdTime: at * 10,
}));
const names = (query: Parameters<typeof pageOf>[1]) => pageOf(lamps, query).data.map(({ name }) => name);

test.each([
  [{ pageSize: "2", page: "1" }, ["Bath", "Cellar"]],
  [
    { pageSize: 9, page: 0, sortProperty: "name", sortOrder: "ASC" },
    ["attic", "Bath", "Cellar", "Hall", "hallway"],
  ],
  [{ pageSize: 2, page: 0, sortProperty: "createdTime", sortOrder: "DESC" }, ["hallway", "Cellar"]],
  [{ pageSize: 9, page: 0, textSearch: "HALL" }, ["Hall", "hallway"]],
  [{ pageSize: 9, page: 0, startTime: "10", endTime: "20" }, ["attic", "Bath"]],
  [{ pageSize: 9, page: 4 }, []],
])("%j", (query, expected) => {
  expect(names(query)).toEqual(expected);
});

test("a page tells how many there are and whether more follow", () => {
  // Five lamps in pages of two make ceil(5 / 2) = 3 pages. Page 1 ends at item 4, so one more
  // follows; page 2 would end at 6, past the last.
  expect(pageOf(lamps, { pageSize: 2, page: 1 })).toMatchObject({
    totalPages: 3,
    totalElements: 5,
    hasNext: true,
  });
  expect(pageOf(lamps, { pageSize: 2, page: 2 })).toMatchObject({ hasNext: false });
});

test.each([{}, { pageSize: 0, page: 0 }, { pageSize: 10, page: -1 }, { pageSize: "ten", page: 0 }])(
  "refuses %j",
  (query) => {
    expect(() => pageOf(lamps, query)).toThrow("Incorrect page");
  },
);
