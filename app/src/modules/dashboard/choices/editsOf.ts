import type { Change, DashboardCustomization } from "./DashboardCustomization";

/**
 * Only what was changed in a form, so that what another phone has chosen meanwhile stays. `earlier` is what was stored at
 * first, and what was sent since without an answer.
 */
export const editsOf =
  (earlier: readonly DashboardCustomization[], after: DashboardCustomization): Change =>
  (stored) => {
    const { name, opensAs, icon, color, image } = after;
    const isNew = (...keys: (keyof DashboardCustomization)[]) =>
      earlier.some((before) => keys.some((key) => after[key] !== before[key]));
    const added = after.tags.filter((tag) => earlier.some(({ tags }) => !tags.includes(tag)));
    const removed = earlier.flatMap(({ tags }) => tags).filter((tag) => !after.tags.includes(tag));
    return {
      ...(isNew("name") && { name }),
      ...(isNew("opensAs") && { opensAs }),
      ...(isNew("icon", "color", "image") && { icon, color, image }),
      tags: [...new Set([...stored.tags, ...added])].filter((tag) => !removed.includes(tag)),
    };
  };
