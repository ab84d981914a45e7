import type { EntityId } from "@kestrin/client";

interface DashboardEntity {
  entityName?: string | undefined;
  entityLabel?: string | undefined;
  /** The state in which the dashboard opens, in place of its first one. */
  stateId?: string | undefined;
}

const utf8 = (text: string) => String.fromCharCode(...new TextEncoder().encode(text));

/** The `state` parameter that opens a dashboard on an entity. */
export const createDashboardEntityState = (
  entityId?: EntityId,
  { entityName, entityLabel, stateId }: DashboardEntity = {},
): string => {
  const id = entityId && { entityType: entityId.entityType, id: entityId.id };
  const state = { id: stateId, params: { entityId: id, entityName, entityLabel } };
  // Encoded twice, as dashboards expect it.
  return encodeURIComponent(btoa(utf8(utf8(JSON.stringify([state])))));
};
