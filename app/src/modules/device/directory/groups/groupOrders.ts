import { ksConfirm } from "@/config/themes";
import type { Services } from "@/core/context/services";
import type { Order } from "@/core/data/useAction";
import { S } from "@/generated/S";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import * as read from "@/utils/read";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { thing } from "@/utils/services/device/thing";
import { whileExpected } from "@/utils/whileExpected";
import { DeviceCapabilities } from "../../DeviceCapabilities";
import { DeviceCapsStore } from "../../DeviceCapsStore";
import { outputCount, outputKeys } from "../../outputs";
import { isMarked, marksOf, whyAsked } from "../../QuickPower";
import { Group } from "./Group";
import { GroupApi, type Family } from "./GroupApi";
import { whyNotAll, wordsOf } from "./groupWording";

interface Member extends DeviceLite {
  readonly capabilities?: DeviceCapabilities | undefined;
}

/** True only if the device has reported that it has nothing to switch. */
export const onlyMeasures = ({ capabilities }: Pick<Member, "capabilities"> = {}) =>
  capabilities !== undefined && !outputCount({ capabilities }) && !capabilities.wled && !capabilities.dac_num;

/** @public The command of a room's or a group's switch or slider, with its question and messages. */
export const groupOrders = (
  services: Services,
  { family, group, members }: { family: Family; group: Group; members: readonly Member[] },
) => {
  const { backend, channelNames, live } = services;
  const { id, name, deviceIds } = group;
  const memberOf = (deviceId: string) => members.find((member) => member.id === deviceId);
  /** The backend switches only one output of each device, so others may still be on. */
  const isStillOn = (member: Member) =>
    outputKeys(member)
      .slice(1)
      .some((key) => read.onOff(live.read({ deviceId: member.id, type: "TIMESERIES", key })?.value));
  /** The backend switches a member's light, its first level or its first output. */
  const thingsOf = (deviceId: string) => {
    const capabilities =
      memberOf(deviceId)?.capabilities ?? DeviceCapsStore.instance(services).lastOf(deviceId);
    return ["light1", "dac1", DeviceCapabilities.outputKey(capabilities, 1)].map((key) =>
      thing(deviceId, key),
    );
  };
  return {
    command: (wish: boolean | number): Order => ({
      to: deviceIds.flatMap(thingsOf),
      stops: !wish,
      name,
      does: deviceIds.map((member) => ({ name: memberOf(member)?.name })),
    }),

    /** One question for all members, if an output of any is marked or the marks are unknown. */
    async confirm(wish: boolean | number) {
      const switched = deviceIds.filter((deviceId) => !onlyMeasures(memberOf(deviceId)));
      const names = await whileExpected(marksOf(channelNames, switched, Boolean(wish)));
      const isAsked = switched.some((deviceId) => {
        const { capabilities = DeviceCapabilities.standard } = memberOf(deviceId) ?? {};
        return isMarked({ capabilities, channel: 1 }, names?.get(deviceId));
      });
      const message = whyAsked(names, isAsked);
      const title = wish ? S.chConfirmOn(name) : S.chConfirmOff(name);
      return !message || ksConfirm({ title, message, confirmLabel: S.yes });
    },

    run: (wish: boolean | number) => GroupApi.control(backend, family, id, Group.valueFor(group, wish)),
    done(_: unknown, wish: boolean | number) {
      const left = wish ? [] : members.filter(isStillOn);
      return left.length > 0 ? S.dvStillOn(left.map((member) => member.name).join(", ")) : undefined;
    },
    failed: (error: unknown) =>
      whyNotAll(error, members, (why) => whyNotDone(why, wordsOf(family).notSwitched)),
  };
};
