/*
 * Lets people pick one customer from a sheet. pickCustomer opens the layer, and CustomerSheet
 * loads the names and hands them with the layer to the shared PickSheet.
 */
import CustomerIcon from "~icons/material-symbols/domain-rounded";
import { KsIconChip, openLayer, type LayerHandle } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { fetchCustomers } from "@/utils/services/brand/lookUps";
import { PickSheet } from "@/widgets/pick/PickSheet";

export const pickCustomer = (title: string) =>
  openLayer<DeviceLite>((layer) => <CustomerSheet layer={layer} title={title} />);

/**
 * Stands outside the component, so PickSheet gets the same function on each render.
 */
const chip = () => <KsIconChip icon={CustomerIcon} size={38} />;

const CustomerSheet = ({ layer, title }: { layer: LayerHandle<DeviceLite>; title: string }) => {
  // The title isn't part of the key, as the names don't depend on it.
  const customers = useLoad({ key: ["customers", "names"], load: ({ client }) => fetchCustomers(client) });
  return (
    <PickSheet
      layer={layer}
      title={title}
      choices={customers}
      leading={chip}
      emptyTitle={S.dvNoCustomers}
      failedTitle={S.dvCustomersFailed}
    />
  );
};
