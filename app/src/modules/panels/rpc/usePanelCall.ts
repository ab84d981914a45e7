/*
 * Gives a component a function that calls one panel, with the client and the panel's id already
 * filled in. A failed call rejects, and the caller has to report it.
 */
import type { JsonObject } from "@kestrin/client";
import { useServices } from "@/core/context/services";
import type { PanelMethod } from "./methods";
import { panelRpc } from "./panelRpc";

/**
 * Without `params` the panel is sent an empty object.
 */
export type PanelCall = (method: PanelMethod, params?: JsonObject) => Promise<unknown>;

export const usePanelCall = (id: string): PanelCall => {
  const { client } = useServices();
  return (method, params) => panelRpc(client, id, method, params);
};
