import type { Load } from "@/core/data/Load";
import { useVisitState } from "@/core/navigation/useVisitState";
import { serverNow } from "@/utils/serverTime";
import { toggled } from "@/utils/toggled";
import type { Fleet } from "./data/Fleet";
import type { StatusFilter } from "./vehicle/vehicleWording";

/** A request to show the trip or the zones of one vehicle on the map. */
export interface OverlayRequest {
  readonly id: string;
  readonly at: number;
}

type Overlay = "trip" | "zones";

interface State extends Readonly<Record<Overlay, OverlayRequest | undefined>> {
  readonly isMap: boolean;
  readonly search: string;
  readonly filter: StatusFilter;
  readonly group: string | undefined;
  readonly selecting: boolean;
  /** In the order in which they were chosen. The map shows only these, or all if none is chosen. */
  readonly selection: readonly string[];
  /** The vehicle whose route and areas the map shows. */
  readonly focusId: string | undefined;
}

const start: State = {
  isMap: false,
  search: "",
  filter: "all",
  group: undefined,
  selecting: false,
  selection: [],
  focusId: undefined,
  trip: undefined,
  zones: undefined,
};

/** One vehicle's trip or zones must not pass for another's. */
const onlyOf = (ids: readonly string[], { trip, zones, focusId }: State) => ({
  trip: trip && ids.includes(trip.id) ? trip : undefined,
  zones: zones && ids.includes(zones.id) ? zones : undefined,
  focusId: ids.find((id) => id === focusId),
});

/** What people have set on the fleet page. It is still there when they come back from a vehicle's page. */
export const useFleetView = () => {
  const [state, setState] = useVisitState("fleet", start);
  const change = (changes: (state: State) => Partial<State>) =>
    setState((old) => ({ ...old, ...changes(old) }));

  return {
    ...state,
    narrow: (by: Partial<Pick<State, "search" | "filter" | "group">>) => change(() => by),
    toggleSelecting: () => change(({ selecting }) => ({ selecting: !selecting, selection: [] })),
    toggleSelected: (id: string) => change(({ selection }) => ({ selection: toggled(selection, id) })),
    enterMap: (ids: readonly string[]) =>
      change((old) => ({
        ...(ids.length > 0 && onlyOf(ids, old)),
        isMap: true,
        selecting: false,
        selection: ids,
      })),
    leaveMap: () => change(() => ({ isMap: false })),
    /** Without a vehicle, trip and zones stay. */
    focus: (id: string | undefined) =>
      change((old) => ({ ...(id !== undefined && onlyOf([id], old)), focusId: id })),
    show: (overlay: Overlay, id: string) =>
      change((old) => ({ ...onlyOf([id], old), focusId: id, [overlay]: { id, at: serverNow() } })),
    clear: (overlay: Overlay) => change(() => ({ [overlay]: undefined })),
  };
};

export type FleetView = ReturnType<typeof useFleetView>;

export interface FleetViewProps {
  fleet: Load<Fleet>;
  view: FleetView;
  now: number;
}
