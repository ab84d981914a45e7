import { useState } from "react";
import ArrowIcon from "~icons/material-symbols/arrow-forward-rounded";
import { ksConfirm, KsSelect, KsSheet, modalOf, type LayerHandle } from "@/config/themes";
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

const confirmReset = () =>
  ksConfirm({ title: S.zbResetTitle, message: S.zbResetMsg, confirmLabel: S.reset, danger: true });

export const GatewayToolsSheet = ({ layer, gateway, devices }: Network & { layer: LayerHandle }) => (
  <KsSheet {...modalOf(layer)} title={S.zbTools}>
    <GroupsAndScenes gateway={gateway} devices={devices} />
    <Binding gateway={gateway} devices={devices} />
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
  value: ZbDevice | undefined;
  onChange: (device: ZbDevice | undefined) => void;
}

const DeviceSelect = ({ label, devices, value, onChange }: Choice) => (
  <KsSelect
    label={label}
    options={devices.map((device) => ({ value: device.id, label: displayName(device) }))}
    disabled={devices.length === 0}
    value={value?.id}
    onChange={(id) => onChange(devices.find((device) => device.id === id))}
  />
);

const GroupsAndScenes = ({ gateway, devices }: Network) => {
  const [group, setGroup] = useState(1);
  const [scene, setScene] = useState(1);
  const [member, setMember] = useState(devices[0]);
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
              command={member && ZbCommand.groupAdd(member.id, group)}
              done={S.zbAddedToGroup}
            />
            <SendButton
              gateway={gateway}
              label={S.wtRemove}
              command={member && ZbCommand.groupRemove(member.id, group)}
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
              command={member && ZbCommand.sceneStore(member.id, group, scene)}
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
  const [source, setSource] = useState(devices[0]);
  const [target, setTarget] = useState(devices[1] ?? devices[0]);
  const [cluster, setCluster] = useState(0x0006);
  return (
    <Section title={S.zbBindLbl}>
      <Line>
        <DeviceSelect label={S.zbFrom} devices={devices} value={source} onChange={setSource} />
        <ArrowIcon aria-hidden />
        <DeviceSelect label={S.zbTo} devices={devices} value={target} onChange={setTarget} />
      </Line>
      <Line>
        <CodeField hex label={S.zbClusterHex} value={cluster} onChange={setCluster} />
        <Buttons>
          <SendButton
            look="filled"
            gateway={gateway}
            label={S.zbBind}
            command={source && target && ZbCommand.bind(source.id, target.id, cluster)}
            done={S.zbBound}
          />
        </Buttons>
      </Line>
    </Section>
  );
};
