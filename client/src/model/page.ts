import { flag, integer, isObject, listOf, record, type Reader } from "./read";

export interface SortOrder {
  readonly property: string;
  readonly direction: "ASC" | "DESC";
}

export interface PageLink {
  readonly pageSize: number;
  readonly page: number;
  readonly textSearch?: string;
  readonly sortOrder?: SortOrder;
}

export interface TimePageLink extends PageLink {
  readonly startTime?: number;
  readonly endTime?: number;
}

export interface PageData<T> {
  readonly data: readonly T[];
  readonly totalPages: number;
  readonly totalElements: number;
  readonly hasNext: boolean;
}

export const readPage = <T>(readItem: Reader<T>): Reader<PageData<T>> => {
  const read = record({ data: listOf(readItem), totalPages: integer, totalElements: integer, hasNext: flag });
  // Where there is nothing, some servers write null, or leave the list out.
  return (page) =>
    read(isObject(page) && page["totalElements"] === 0 ? { ...page, data: page["data"] ?? [] } : page);
};

export const nextPageLink = <L extends PageLink>(link: L): L => ({ ...link, page: link.page + 1 });

/** The query parameters of a link, in the order the server documents them. */
export const pageQuery = (link: TimePageLink): Record<string, string> => ({
  pageSize: String(link.pageSize),
  page: String(link.page),
  ...(link.textSearch ? { textSearch: link.textSearch } : {}),
  ...(link.sortOrder ? { sortProperty: link.sortOrder.property, sortOrder: link.sortOrder.direction } : {}),
  ...(link.startTime === undefined ? {} : { startTime: String(link.startTime) }),
  ...(link.endTime === undefined ? {} : { endTime: String(link.endTime) }),
});
