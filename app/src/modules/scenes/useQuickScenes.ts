import { useLoad } from "@/core/data/useLoad";
import * as read from "@/utils/read";
import { sceneFace, scenesKey } from "./sceneLooks";

const copy = {
  name: "quick scenes",
  read: (stored: unknown) => read.records(stored, sceneFace),
  atOnce: true,
};

/** @public The scenes as buttons. They show at once, or they would push down what is below them. */
export const useQuickScenes = () =>
  useLoad({
    key: [...scenesKey, "quick"],
    load: async ({ backend }) =>
      read.records(read.objectsIn(await backend.get("/api/scenes"), "scenes"), sceneFace),
    copy,
  });
