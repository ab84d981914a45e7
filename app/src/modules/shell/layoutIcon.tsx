import { lazy, Suspense } from "react";
import type { Icon } from "@/config/themes";

/** Returns the same component each time, or the bar would mount it anew. */
const made = new Map<Icon, Map<string, Icon>>();

/** The icon that a server names, or `usual` if the app doesn't have it. Loaded lazily, because few servers name any. */
export const layoutIcon = (name: string, usual: Icon): Icon => {
  const byName = made.get(usual) ?? new Map<string, Icon>();
  const icon = byName.get(name) ?? loadedLater(name, usual);
  made.set(usual, byName.set(name, icon));
  return icon;
};

const loadedLater = (name: string, usual: Icon): Icon => {
  const plainName = name.replace(/^mdi:|[_-](outlined?|rounded)$/g, "").replaceAll("-", "_");
  const Named = lazy(async () => {
    const table = await import("./layoutIcons").catch(() => undefined);
    return { default: table?.layoutIcons.get(plainName) ?? usual };
  });
  return (props) => (
    <Suspense fallback={<svg aria-hidden width="1em" height="1em" {...props} />}>
      <Named {...props} />
    </Suspense>
  );
};
