/*
 * Offers the commands that concern the network rather than a single device's controls: groups and
 * scenes, binding one device to another, and restarting or resetting the network. Each section
 * keeps its inputs in its own state and builds its commands from them on every render, ready for
 * the SendButton that sends them. No groups, scenes or bindings are read from the gateway, so the
 * fields show what was chosen here and not what exists there.
 */
import { useState } from "react";
import ArrowIcon from "~icons/material-symbols/arrow-forward-rounded";
import { ksConfirmLoss, KsSelect, KsSheet, modalOf, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { ZbCommand } from "../ZbCommand";
import type { ZbGateway } from "../ZbGateway";
import type { ZbDevice } from "../ZbStatus";
import { displayName } from "../zigbeeWording";
import { Buttons, CodeField, Line, Section, SendButton } from "./parts";

interface Network {
  gateway: ZbGateway;
  devices: readonly ZbDevice[];
}

/**
 * Passed on as a function, because calling it while rendering would ask the question as soon as
 * the sheet is drawn.
 */
const confirmReset = () => ksConfirmLoss(S.zbResetTitle, S.zbResetMsg, S.reset);

/**
 * Of the commands in this sheet, only switching a group and recalling a scene are marked `free`;
 * the others aren't exempt from the PIN on a wall display.
 */
export const GatewayToolsSheet = ({ layer, gateway, devices }: Network & { layer: LayerHandle }) => (
  <KsSheet {...modalOf(layer)} title={S.zbTools}>
    <GroupsAndScenes {...{ gateway, devices }} />
    <Binding {...{ gateway, devices }} />
    <Section title={S.zbNetworkLbl}>
      <Line>
        <SendButton
          gateway={gateway}
          label={S.zbRestartNcp}
          command={ZbCommand.network("restart")}
          done={S.zbRestarting}
        />
        <SendButton
          danger
          gateway={gateway}
          label={S.zbFactoryReset}
          command={ZbCommand.network("factory_reset")}
          confirm={confirmReset}
          done={S.zbNetworkReset}
        />
      </Line>
    </Section>
  </KsSheet>
);

interface Choice {
  label: string;
  devices: readonly ZbDevice[];
  /**
   * The gateway's number for the chosen device, or undefined if there was none to start with.
   */
  value: number | undefined;
  onChange: (id: number) => void;
}

/**
 * Options carry device ids rather than positions, so a choice keeps pointing at the same device if
 * the list is reordered.
 */
const DeviceSelect = ({ devices, ...choice }: Choice) => (
  <KsSelect
    {...choice}
    options={devices.map((device) => ({ value: device.id, label: displayName(device) }))}
    disabled={devices.length === 0}
  />
);

/**
 * Both sections share `group` and `member`: the scene buttons use the group number from the upper
 * section, and storing a scene also uses the device chosen there. Recalling needs no device, as it
 * addresses the whole group.
 */
const GroupsAndScenes = ({ gateway, devices }: Network) => {
  const [group, setGroup] = useState(1);
  const [scene, setScene] = useState(1);
  // Read on the first render only, so a later change of `devices` doesn't move the choice. If it
  // is undefined, the commands are built with NaN and not 0, because 0 is a valid device id.
  const [member, setMember] = useState(devices[0]?.id);
  // All three group commands are marked `once`, which matters most for the toggle: a retry after
  // one that did arrive would switch the group back. Only "off" counts as a stop.
  return (
    <>
      <Section title={S.zbGroupsLbl}>
        <Line>
          <CodeField label={S.zbGroupNo} value={group} onChange={setGroup} />
          <Buttons>
            <SendButton
              look="filled"
              gateway={gateway}
              label={S.lnOn}
              command={ZbCommand.groupOnOff(group, "on")}
              done={S.zbGroupOn}
            />
            <SendButton gateway={gateway} label={S.lnOff} command={ZbCommand.groupOnOff(group, "off")} />
            <SendButton
              gateway={gateway}
              label={S.zbToggle}
              command={ZbCommand.groupOnOff(group, "toggle")}
            />
          </Buttons>
        </Line>
        <Line>
          <DeviceSelect label={S.zbDevice} devices={devices} value={member} onChange={setMember} />
          <Buttons>
            <SendButton
              gateway={gateway}
              label={S.scAdd}
              command={ZbCommand.groupAdd(member ?? NaN, group)}
              done={S.zbAddedToGroup}
            />
            <SendButton
              gateway={gateway}
              label={S.wtRemove}
              command={ZbCommand.groupRemove(member ?? NaN, group)}
              done={S.wtRemoved}
            />
          </Buttons>
        </Line>
      </Section>
      <Section title={S.zbScenesLbl}>
        <Line>
          <CodeField label={S.zbSceneNo} value={scene} onChange={setScene} />
          <Buttons>
            <SendButton
              gateway={gateway}
              label={S.zbStore}
              command={ZbCommand.sceneStore(member ?? NaN, group, scene)}
              done={S.zbSceneStored}
            />
            <SendButton
              look="filled"
              gateway={gateway}
              label={S.zbRecall}
              command={ZbCommand.sceneRecall(group, scene)}
              done={S.zbSceneRecalled}
            />
          </Buttons>
        </Line>
      </Section>
    </>
  );
};

const Binding = ({ gateway, devices }: Network) => {
  // The first two devices are preselected. With a single device `second` falls back to it, so both
  // fields name the same one; with none, both stay undefined and the selects are disabled.
  const [first, second = first] = devices;
  const [source, setSource] = useState(first?.id);
  const [target, setTarget] = useState(second?.id);
  // The only other choice in a binding, since ZbCommand.bind sets endpoint 1 on both sides. The
  // direction counts: `source` goes out as `src` and `target` as `dst`.
  const [cluster, setCluster] = useState(0x0006);
  return (
    <Section title={S.zbBindLbl}>
      <Line>
        <DeviceSelect label={S.zbFrom} devices={devices} value={source} onChange={setSource} />
        <ArrowIcon />
        <DeviceSelect label={S.zbTo} devices={devices} value={target} onChange={setTarget} />
      </Line>
      <Line>
        <CodeField hex label={S.zbClusterHex} value={cluster} onChange={setCluster} />
        <Buttons>
          <SendButton
            look="filled"
            gateway={gateway}
            label={S.zbBind}
            command={ZbCommand.bind(source ?? NaN, target ?? NaN, cluster)}
            done={S.zbBound}
          />
        </Buttons>
      </Line>
    </Section>
  );
};
