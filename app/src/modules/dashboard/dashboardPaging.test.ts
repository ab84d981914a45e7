/*
 * Runs fetchAllDashboards against a fake client whose pages hold broken records.
 */
import type { OrvantaClient } from "@kestrin/client";
import { expect, it } from "vitest";
import { fetchAllDashboards } from "./dashboardPaging";

it("reads every page once, and leaves out only the record that is broken", async () => {
  const pages = [
    { data: [{ id: { id: "a" }, title: "A" }, { title: "No id" }, null], hasNext: true },
    { data: [{ id: { id: "b" }, title: 7, assignedCustomers: "none" }], hasNext: true },
  ];
  const client = {
    getAuthUser: () => ({ authority: "TENANT_ADMIN" }),
    // Past the end it repeats the last page, which still claims a next one, so reading must end
    // regardless and count "b" once.
    get: async (_: string, { query }: { query: { page: string } }) => pages[Number(query.page)] ?? pages[1],
  } as unknown as OrvantaClient;
  expect((await fetchAllDashboards(client)).map(({ name }) => name)).toEqual(["A", "Dashboard"]);
});
