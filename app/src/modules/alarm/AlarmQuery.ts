import * as read from "@/utils/read";
import { withQuery } from "@/utils/requests";

/** The filters and the order of the list. */
export interface AlarmQuery {
  readonly status: "active" | "unack" | "acked" | "shelved" | "cleared" | "any";
  readonly sort: "severity" | "newest";
  readonly severity?: string | undefined;
  readonly site?: string | undefined;
  readonly device?: string | undefined;
  readonly assignee?: "me" | undefined;
  /** As it was typed. */
  readonly search: string;
}

export const defaultQuery: AlarmQuery = { status: "active", sort: "severity", search: "" };

export const deviceQuery = (device: string): AlarmQuery => ({
  status: "any",
  sort: "newest",
  device,
  search: "",
});

/** The address of a page of the list. Equivalent queries have the same address. */
export const listAddress = (query: AlarmQuery, page = 0): string => {
  const { status, sort, severity, site, device, assignee } = query;
  const filters = { severity, site, device, assignee, search: read.trimmed(query.search) };
  return withQuery("/api/alarms/list", { status, sort, page, pageSize: 25, ...filters });
};
