// oxlint-disable react/no-array-index-key -- Trips have no ids, and no card has a state.
import TripIcon from "~icons/material-symbols/route-outline";
import { Ks, KsEmptyState, KsStatusPill } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { KsPage } from "@/widgets/page/KsPage";
import { fetchList } from "../data/FleetMeta";
import { fleetKeys } from "../data/FleetRepository";
import { useVehicleAtAddress } from "../data/useFleet";
import styles from "./FleetTripsPage.module.css";
import { readTrip, tripLine, tripTags, tripTitle, type Trip } from "./tripWording";
import { Cards } from "@/widgets/cards/Cards";
import { ItemCard } from "@/widgets/cards/ItemCard";

export const FleetTripsPage = () => {
  const { deviceId, deviceName } = useVehicleAtAddress();
  const trips = useLoad({
    key: fleetKeys.of(deviceId, "trips"),
    load: async ({ backend }) => (await fetchList(backend, "trips", { deviceId, limit: 100 })).map(readTrip),
  });
  return (
    <KsPage
      wide
      title={S.flTrips}
      subtitle={deviceName}
      load={trips}
      empty={<KsEmptyState icon={TripIcon} title={S.fxNoTrips} />}
    >
      {(all) => (
        <Cards>
          {all.map((trip, index) => (
            <TripCard key={index} trip={trip} />
          ))}
        </Cards>
      )}
    </KsPage>
  );
};

const TripCard = ({ trip }: { trip: Trip }) => (
  <ItemCard
    icon={TripIcon}
    color={Ks.palette.accent}
    title={tripTitle(trip)}
    line={
      <>
        <bdi>{tripLine(trip)}</bdi>
        <span className={styles.tags}>
          {tripTags(trip).map((tag) => (
            <KsStatusPill key={tag.label} {...tag} />
          ))}
        </span>
      </>
    }
  />
);
