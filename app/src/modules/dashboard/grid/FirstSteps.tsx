/*
 * Suggests what to do next, depending on the user's devices: adding one if there are none, or else
 * making the widgets Home if the page offers that. SharedHomes appears in both cases.
 */
import AddIcon from "~icons/material-symbols/add-rounded";
import WidgetsIcon from "~icons/material-symbols/widgets-outline-rounded";
import { KsButton, KsStack } from "@/config/themes";
import { useSomeDevices } from "@/core/data/useSomeDevices";
import { S } from "@/generated/S";
import { SharedHomes } from "@/modules/homes/sharing/SharedHomes";
import { navigateTo } from "@/utils/appRouter";

/** Shown while there are no dashboards. The widgets show each device by themselves. */
export const FirstSteps = ({ onWidgets }: { onWidgets: (() => void) | undefined }) => {
  // Undefined until the devices are known; both conditions below need a list, so neither button
  // shows before then.
  const devices = useSomeDevices().data?.devices;
  return (
    <KsStack gap={0}>
      {devices?.length === 0 && (
        <KsButton look="text" icon={AddIcon} onClick={() => navigateTo("/provisioningLanding")}>
          {S.dvAddDevice}
        </KsButton>
      )}
      {devices && devices.length > 0 && onWidgets && (
        <KsButton look="text" icon={WidgetsIcon} onClick={onWidgets}>
          {S.dbgWidgetHome}
        </KsButton>
      )}
      <SharedHomes />
    </KsStack>
  );
};
