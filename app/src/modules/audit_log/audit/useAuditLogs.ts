import type { AuditLog } from "@kestrin/client";
import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import type { Services } from "@/core/context/services";
import { usePages } from "@/core/data/usePages";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";

const auditKeys = {
  list: (search: string) => ["auditLogs", "list", search] as const,
  opened: (id: string) => ["auditLogs", "opened", id] as const,
};

const idOf = ({ id, createdTime, actionType }: AuditLog) => id?.id ?? `${createdTime} ${actionType}`;

/** The newest first. The server does the searching. */
export const useAuditLogs = (textSearch: string) =>
  usePages({
    key: auditKeys.list(textSearch),
    first: 0,
    async load(page: number, { client }: Services) {
      const sortOrder = { property: "createdTime", direction: "DESC" } as const;
      const link = { pageSize: 30, page, textSearch, sortOrder };
      const { data, hasNext } = await client.getAuditLogService().getAuditLogs(link);
      return { items: data, next: hasNext ? page + 1 : undefined };
    },
    idOf,
  });

/**
 * The server gives no single entry, so the list hands it over. It does so in memory, not in the browser's
 * history: the data of an action can hold a device's credentials.
 */
export const useOpenAuditLog = () => {
  const queries = useQueryClient();
  return (entry: AuditLog) => {
    queries.setQueryData(auditKeys.opened(idOf(entry)), entry);
    navigateTo(pathTo("/auditLogDetails", { id: idOf(entry) }));
  };
};

export const useOpenedAuditLog = (id: string): AuditLog | undefined => {
  const queries = useQueryClient();
  return useState(() => queries.getQueryData<AuditLog>(auditKeys.opened(id)))[0];
};
