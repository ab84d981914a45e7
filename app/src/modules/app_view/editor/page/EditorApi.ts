import { isObject, type JsonObject } from "@kestrin/client";
import type { Services } from "@/core/context/services";
import { DashboardApi } from "@/modules/dashboard/DashboardApi";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import { failureOf } from "@/utils/services/failure/failureOf";
import { appKeptVersions } from "../model/keptVersions";
import type { AppEditor } from "../state/AppEditor";

/** The stored dashboard that a save is based on. */
export interface SaveBase {
  readonly configuration: JsonObject;
  readonly version: number;
}

/** Somebody else has saved since. */
export interface Conflict extends SaveBase {
  readonly by: string | undefined;
}

const conflictIn = (error: unknown, base: SaveBase): Conflict | undefined => {
  const { codes, reply = {} } = failureOf(error);
  const { configuration, by, savedAt } = read.object(reply["details"]);
  return codes?.includes("dashboard_changed") && isObject(configuration)
    ? { configuration, version: read.whole(savedAt) ?? base.version, by: read.text(by) }
    : undefined;
};

export const EditorApi = {
  /** Returns the conflict if that kept the design from being saved. Throws any other refusal. */
  async save({ backend, client }: Services, editor: AppEditor, base: SaveBase, ts: number) {
    const {
      dashboardId: id,
      newTitle,
      now: { design, ...work },
    } = editor;
    const stored = () => client.getDashboardService().getDashboardInfo(id, { answerWithin: 15_000 });
    const title = newTitle ?? (await stored())?.title ?? work.title;
    const kestrinRevisions = appKeptVersions(design, base.configuration, ts);
    const configuration = { ...base.configuration, kestrin: design, kestrinRevisions };
    try {
      await backend.put(path`/api/dashboards/${id}`, { title, configuration, base: base.version });
      return undefined;
    } catch (error) {
      const conflict = conflictIn(error, base);
      if (conflict) return conflict;
      throw error;
    }
  },

  /** For a dashboard that somebody has deleted in the meantime. Returns the id of the new one. */
  saveAsNew: (services: Services, { configuration, now: { title, design } }: AppEditor) =>
    DashboardApi.createOnce(services, title, { ...configuration, kestrin: design }),
};
