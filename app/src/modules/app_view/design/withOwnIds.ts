import type { AppDesign } from "./AppDesign";

const ownIds = () => {
  const taken = new Set([""]);
  return <T extends { readonly id: string }>(thing: T): T => {
    const id = taken.has(thing.id) ? `${thing.id}~${taken.size}` : thing.id;
    taken.add(id);
    return id === thing.id ? thing : { ...thing, id };
  };
};

/** A broken design has duplicate or missing ids. For display, each zone and tile gets a stable id of its own. */
export const withOwnIds = (design: AppDesign): AppDesign => {
  const [ofZone, ofWidget] = [ownIds(), ownIds()];
  return {
    ...design,
    zones: design.zones.map((zone) => ofZone({ ...zone, widgets: zone.widgets.map(ofWidget) })),
  };
};
