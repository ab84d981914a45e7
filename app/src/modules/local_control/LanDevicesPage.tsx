/*
 * Lists the devices that the LAN service has stored and asks each one separately whether it
 * answers. The page loads only ids and names; every DeviceLine then fetches its own state, so a
 * slow device doesn't hold up the others. Only a line whose device answered leads on to the
 * device's page. Users who may control devices also get an entry for updating by address.
 */
import { useIsFetching, useQueryClient } from "@tanstack/react-query";
import ChipIcon from "~icons/material-symbols/memory-outline-rounded";
import UpdateIcon from "~icons/material-symbols/system-update-alt-rounded";
import NearbyIcon from "~icons/material-symbols/wifi-tethering-rounded";
import { Ks, KsEmptyState, KsGroup, KsRow, KsSpinner } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { LanControlService } from "@/modules/device/lan/LanControlService";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { KsPage } from "@/widgets/page/KsPage";
import { updateByAddress } from "./updateByAddress";
import { lanKey, lanStateKey, useLanState } from "./useLanState";

/** The devices whose local address the phone knows, and which of them answer. */
export const LanDevicesPage = () => {
  const lan = LanControlService.instance(useServices());
  const queries = useQueryClient();
  const mayControl = whoMayControl(useViewer());
  // The key begins with lanKey because the page's refresh invalidates by that prefix; under
  // another key the list would stay as it was.
  const devices = useLoad({
    key: [...lanKey, "devices"],
    forget: true,
    // The devices are read only after load has finished. Just the id and name are passed on, which
    // keeps the rest of an endpoint, such as its token, out of the query's data.
    load: () => lan.load().then(() => lan.devices.map(([id, { name }]) => ({ id, name }))),
  });
  return (
    <KsPage
      title={S.lnTitle}
      subtitle={S.lnSubtitle}
      load={devices}
      onRefresh={() => queries.invalidateQueries({ queryKey: lanKey })}
    >
      {(all) => (
        <>
          {all.length === 0 ? (
            <KsEmptyState
              icon={NearbyIcon}
              title={S.lnNone}
              message={mayControl ? S.lnNoneBody : S.mtpNeedsPerm}
            />
          ) : (
            <KsGroup>
              {all.map((device) => (
                <DeviceLine key={device.id} {...device} />
              ))}
            </KsGroup>
          )}
          {mayControl && (
            <KsGroup>
              <KsRow
                icon={UpdateIcon}
                tint={Ks.palette.accent}
                title={S.lupByAddress}
                subtitle={S.lupByAddressSub}
                onTap={() => void updateByAddress()}
              />
            </KsGroup>
          )}
        </>
      )}
    </KsPage>
  );
};

const atHand = { color: "var(--ks-text-hi)" };

const DeviceLine = ({ id, name }: { id: string; name: string }) => {
  const { data, error } = useLanState(id);
  // Counts repeated fetches as well as the first, so a refresh brings the spinner back. A device
  // with an earlier good answer can still be tapped meanwhile.
  const isChecking = useIsFetching({ queryKey: lanStateKey(id) }) > 0;
  // Both are needed: data alone could come from an earlier answer, followed by a failure.
  const isReachable = data !== undefined && error === undefined;
  return (
    <KsRow
      icon={ChipIcon}
      tint={isReachable ? Ks.palette.success : "var(--ks-text-lo)"}
      title={name || data?.name || id}
      subtitle={
        isChecking ? S.lnChecking : isReachable ? <span style={atHand}>{S.lnReachable}</span> : S.lnNotHere
      }
      trailing={isChecking ? <KsSpinner size={18} /> : undefined}
      onTap={isReachable ? () => navigateTo(pathTo("/localDevices/:id", { id })) : undefined}
    />
  );
};
