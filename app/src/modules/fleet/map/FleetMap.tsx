/*
 * Shows the fleet on a map with markers, trails, one vehicle's last trip and the zones, plus a
 * pull-up list of the same vehicles. Selection, focus and requested overlays live in the view
 * passed in, so markers, list and chips change the same state. The component itself holds just two
 * refs, to move the camera and to ask the pull-up for room. Camera moves go through fit or locate,
 * both of which first have the pull-up make way.
 */
import { useEffect, useEffectEvent, useMemo, useRef } from "react";
import BackIcon from "~icons/material-symbols/arrow-back-rounded";
import FitIcon from "~icons/material-symbols/fit-screen-outline-rounded";
import ZonesIcon from "~icons/material-symbols/hexagon-outline-rounded";
import TripIcon from "~icons/material-symbols/route-outline";
import { KsAppBar, KsIconButton } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { useBackKey } from "@/utils/useBackKey";
import { useSteady } from "@/utils/useSteady";
import { MapView, type LatLng, type MapCamera } from "@/widgets/map/MapView";
import { RefreshButton } from "@/widgets/page/RefreshButton";
import { fetchFleetMeta } from "../data/FleetMeta";
import { fleetKeys, FleetRepository } from "../data/FleetRepository";
import { Vehicle, type PlacedVehicle } from "../data/Vehicle";
import type { FleetViewProps } from "../useFleetView";
import styles from "./FleetMap.module.css";
import { movingTrails, overlayShapes } from "./fleetShapes";
import { MapMessage, OverlayChip, StaleNote } from "./MapNotes";
import { VehicleMarkers, VehicleName, ZoneLabels } from "./Markers";
import { PullUp, type PullUpHandle } from "./PullUp";
import { useOverlay } from "./useOverlay";
import { VehicleList } from "./VehicleList";

/**
 * In milliseconds; the length of time a trip looks back.
 */
const day = 86_400_000;
/** In pixels. */
const underTheBar = 24;

/** The camera moves when people ask for something, never because the vehicles were loaded anew. */
export const FleetMap = ({ fleet, view, now }: FleetViewProps) => {
  const { client, backend } = useServices();
  const camera = useRef<MapCamera>(null);
  const pullUp = useRef<PullUpHandle>(null);
  const { selection, focusId } = view;
  // Both are undefined until the fleet has loaded, which the code below tells apart from an empty
  // list.
  const { vehicles, trails } = fleet.data ?? {};
  // The vehicles with a known position, narrowed to the selection. An empty selection means no
  // narrowing, not an empty map. Markers, list, trails and the fit button all use this array, so
  // they agree on what is there.
  const shown = useMemo(
    () =>
      (vehicles ?? [])
        .filter(Vehicle.isPlaced)
        .filter(({ id }) => selection.length === 0 || selection.includes(id)),
    [vehicles, selection],
  );

  // Adds what the pull-up covers to the wanted margin, so that no point ends up behind it. With a
  // padding of 64 and 300 pixels covered at the bottom, the margins are 88 at the top and 364 at
  // the bottom. Without a pull-up, as when no vehicle is shown, the extra room is 0.
  const fit = (points: readonly LatLng[], padding: number) => {
    const { left = 0, right = 0, bottom = 0 } = pullUp.current?.makeRoom() ?? {};
    camera.current?.fit(points, {
      top: padding + underTheBar,
      left: padding + left,
      right: padding + right,
      bottom: padding + bottom,
    });
  };
  const fitAll = () =>
    fit(
      shown.map(({ position }) => position),
      64,
    );
  // Goes to the memoised VehicleMarkers, as locate does. A handler made anew on each render would
  // have the markers drawn again without need.
  const zoomToCluster = useSteady((points: readonly LatLng[]) => fit(points, 60));
  // Focuses a vehicle and brings it into view, from a marker as well as from the list. The zoom
  // becomes at least 16: from 13 it rises to 16, at 18 it stays.
  const locate = useSteady(({ id, position }: PlacedVehicle) => {
    view.focus(id);
    pullUp.current?.makeRoom();
    // Never zooms out: people may have just zoomed in to separate it from its neighbours.
    camera.current?.moveTo(position, Math.max(16, camera.current.zoom));
  });

  // An effect event sees the latest vehicles without being a dependency. Were fitAll listed as
  // one, each reload would move the camera under people's hands.
  const enter = useEffectEvent(fitAll);
  // Asks whether there is an answer, not whether it holds vehicles, so an empty fleet counts as
  // loaded.
  const isLoaded = vehicles !== undefined;
  // Fits the map once when the first data arrives, or on opening if it is already there. React
  // attaches refs before it runs effects, so a pull-up that appears in the same render can already
  // make room.
  useEffect(() => {
    if (isLoaded) enter();
  }, [isLoaded]);
  useBackKey(view.leaveMap);

  // The 24 hours up to the moment in the request. That window doesn't move, so a trip once loaded
  // needs no second load. Two points are the least that make a line.
  const trip = useOverlay(view, "trip", {
    load: ({ id, at }) => FleetRepository.fetchTrip(client, id, at - day, at),
    least: 2,
    nothing: S.flNoTrip,
    failed: S.flTripFailed,
    freshFor: Infinity,
    onShown: (points) => fit(points, 64),
  });
  // One zone is enough here, as it can be drawn by itself.
  const zones = useOverlay(view, "zones", {
    load: ({ id }) => FleetRepository.fetchGeofences(client, id),
    least: 1,
    nothing: S.flNoGeofences,
    failed: S.flNoGeofenceAnswer,
    // People may have just changed them on another page.
    freshFor: 0,
    // Goes by the centres and not the outlines, hence a wider margin than for a trip.
    onShown: (found) =>
      fit(
        found.map(({ center }) => center),
        80,
      ),
  });
  const meta = useLoad({ key: fleetKeys.meta, load: () => fetchFleetMeta(backend) });
  // Looked up among the shown vehicles, so the name tag vanishes when the focused one is filtered
  // out or has lost its position.
  const focused = shown.find(({ id }) => id === focusId);
  // Undefined without a focus, and also until the details have loaded; the shapes are then drawn
  // without it.
  const plan = focusId === undefined ? undefined : meta.data?.get(focusId);

  // Kept between renders, so that a mere change of now doesn't build the shapes again.
  const shapes = useMemo(() => overlayShapes(zones.items, trip.items, plan), [zones.items, trip.items, plan]);
  const drawnTrails = useMemo(() => movingTrails(shown, trails), [shown, trails]);
  // The details are loaded again just if they failed before. Otherwise the second entry is false,
  // which Promise.all accepts as already done.
  const refresh = () => Promise.all([fleet.reload(), meta.error !== undefined && meta.reload()]);

  // The message and the pull-up exclude each other: one needs an empty list of shown vehicles, the
  // other at least one. A tap on the bare map clears the focus.
  return (
    <div className={styles.page}>
      <KsAppBar
        title={S.flMapTitle}
        leading={<KsIconButton icon={BackIcon} label={S.flOverview} onClick={view.leaveMap} />}
        actions={
          <>
            <KsIconButton icon={FitIcon} label={S.flFitAll} disabled={shown.length === 0} onClick={fitAll} />
            <RefreshButton onRefresh={refresh} />
          </>
        }
      />
      <main className={styles.body}>
        <MapView
          ref={camera}
          label={S.flMapTitle}
          shapes={shapes}
          trails={drawnTrails}
          onTap={() => view.focus(undefined)}
        >
          <ZoneLabels zones={zones.items ?? []} />
          {focused && <VehicleName {...focused} />}
          <VehicleMarkers
            vehicles={shown}
            {...{ now, focusId }}
            onVehicle={locate}
            onCluster={zoomToCluster}
          />
        </MapView>
        {shown.length === 0 && <MapMessage fleet={fleet} />}
        <div className={styles.notes}>
          <StaleNote fleet={fleet} />
          {trip.isAsked && (
            <OverlayChip icon={TripIcon} onClear={() => view.clear("trip")}>
              {trip.items ? S.flTripPoints(trip.items.length) : S.flLoadingTrip}
            </OverlayChip>
          )}
          {zones.isAsked && (
            <OverlayChip icon={ZonesIcon} onClear={() => view.clear("zones")}>
              {zones.items ? S.flGeofencesCount(zones.items.length) : S.flLoadingGeofences}
            </OverlayChip>
          )}
        </div>
        {shown.length > 0 && (
          <PullUp ref={pullUp} title={S.flVehicles(shown.length)}>
            <VehicleList vehicles={shown} {...{ now, view }} onLocate={locate} />
          </PullUp>
        )}
      </main>
    </div>
  );
};
