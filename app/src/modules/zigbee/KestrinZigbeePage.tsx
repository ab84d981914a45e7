/*
 * Shows the devices of one gateway as a grid of tiles, with buttons for the tools and for adding a
 * device. The route says which gateway it is, and useGateway supplies both its status and the
 * actions, so the page keeps no state of its own. Each tile hands its taps back to those actions
 * together with its device.
 */
import { useParams } from "react-router";
import HubIcon from "~icons/material-symbols/hub-outline-rounded";
import ToolsIcon from "~icons/material-symbols/tune-rounded";
import { KsEmptyState, KsFab, KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import { CardGrid } from "@/widgets/cards/Cards";
import { KsPage } from "@/widgets/page/KsPage";
import { useGateway } from "./useGateway";
import { ZbDeviceTile } from "./ZbDeviceTile";
import { networkLine, terms, whyNoStatus } from "./zigbeeWording";

export function KestrinZigbeePage() {
  const { id = "" } = useParams();
  const { status, isOpening, isRemoving, pair, switchPower, showControls, showMenu, showTools } =
    useGateway(id);
  // The error is looked at before the data, so the subtitle says offline even while an earlier
  // status is still held. The tools button waits for data because showTools needs it.
  const { data, error } = status;
  return (
    <KsPage
      wide
      title={terms.zigbee}
      subtitle={error ? S.zbGatewayOffline : data ? networkLine(data) : S.alLoading}
      actions={
        data && <KsIconButton icon={ToolsIcon} label={S.zbToolsTip} onClick={() => void showTools(data)} />
      }
      load={{ ...status, data: data?.devices }}
      failedTitle={S.zbNotResponding}
      why={whyNoStatus}
      empty={<KsEmptyState icon={HubIcon} title={S.zbNone} message={S.zbNoneBody} />}
      fab={<KsFab label={S.dvAddDevice} busy={isOpening} onTap={() => void pair()} />}
    >
      {(devices) => (
        <CardGrid items={devices}>
          {(device) => (
            <ZbDeviceTile
              device={device}
              busy={isRemoving(device)}
              onOpen={() => void showControls(device)}
              onMenu={() => void showMenu(device)}
              onPower={() => void switchPower(device)}
            />
          )}
        </CardGrid>
      )}
    </KsPage>
  );
}
