/*
 * Shows a search bar and two app bars, one with a title too long for a narrow screen beside its
 * buttons; the handlers passed in do nothing.
 */
import SearchIcon from "~icons/material-symbols/search-rounded";
import { KsAppBar, KsIconButton, OvAppSearchBar } from "@/config/themes";

export const title = "App bars";

const nothing = () => undefined;

export default function Bars() {
  return (
    <>
      <OvAppSearchBar onSearch={nothing} />
      <KsAppBar title="Borewell pump" subtitle="Online · Pump house" onBack={nothing} />
      <KsAppBar
        title="North field irrigation controller with two soil moisture sensors"
        onBack={nothing}
        actions={<KsIconButton icon={SearchIcon} label="Search" />}
      />
    </>
  );
}
