import type { Change, DashboardCustomization } from "./DashboardCustomization";

/** Only what was changed in a form, so that what another phone has chosen meanwhile stays. */
export const editsOf =
  (before: DashboardCustomization, after: DashboardCustomization): Change =>
  (stored) => {
    const { name, opensAs, icon, color, image } = after;
    const added = after.tags.filter((tag) => !before.tags.includes(tag));
    const kept = stored.tags.filter((tag) => after.tags.includes(tag) || !before.tags.includes(tag));
    const isNewCover = icon !== before.icon || color !== before.color || image !== before.image;
    return {
      ...(name !== before.name && { name }),
      ...(opensAs !== before.opensAs && { opensAs }),
      ...(isNewCover && { icon, color, image }),
      tags: [...new Set([...kept, ...added])],
    };
  };
