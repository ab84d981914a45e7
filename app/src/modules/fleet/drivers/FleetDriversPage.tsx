/*
 * Lists the drivers as cards, ranked by overall score, and offers to add, edit or remove them. The
 * page owns the loaded list and passes each card its rank and callbacks. Adding and editing open
 * the same sheet.
 */
import PeopleIcon from "~icons/material-symbols/group-outline-rounded";
import AddIcon from "~icons/material-symbols/person-add-outline-rounded";
import { KsEmptyState, KsFab, openLayer } from "@/config/themes";
import { S } from "@/generated/S";
import { CardGrid } from "@/widgets/cards/Cards";
import { KsPage } from "@/widgets/page/KsPage";
import { useRemove } from "../office/useRemove";
import { useDrivers, type Driver } from "./DriverApi";
import { DriverCard } from "./DriverCard";
import { DriverSheet } from "./DriverSheet";

/**
 * Without a driver the sheet starts blank and adds one, which is how the add button calls it.
 */
const edit = (driver?: Driver) => void openLayer((layer) => <DriverSheet layer={layer} driver={driver} />);

export const FleetDriversPage = () => {
  const drivers = useDrivers();
  // Gets the loaded list along with the name to show for a driver.
  const remove = useRemove("drivers", drivers, { nameOf: ({ name }) => name });
  // Sorting makes a copy, because the loaded array is shared with other users of the same data.
  // The rank is the position after sorting, so equal scores still get different places: 90, 90 and
  // 80 become 1, 2 and 3.
  return (
    <KsPage
      wide
      title={S.flDrivers}
      subtitle={(all) => S.drCount(all.length)}
      load={drivers}
      empty={<KsEmptyState icon={PeopleIcon} title={S.drNone} message={S.drNoneBody} />}
      fab={<KsFab label={S.drAdd} icon={AddIcon} onTap={() => edit()} />}
    >
      {(all) => (
        <CardGrid items={all.toSorted((one, other) => other.score - one.score)}>
          {(driver, index) => (
            <DriverCard
              driver={driver}
              place={index + 1}
              onEdit={() => edit(driver)}
              onDelete={() => remove(driver)}
            />
          )}
        </CardGrid>
      )}
    </KsPage>
  );
};
