/*
 * Builds the board of one device together with its link and keeps both for as long as the page is
 * mounted. Failures and the first use of the local network travel from the link and the board
 * through a shared listener to the page, which answers with a snack. Outside the time between open
 * and its cleanup there is no listener, and such messages are dropped.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { showSnack } from "@/config/themes";
import { useServices, type Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { LanControlService } from "@/modules/device/lan/LanControlService";
import { QuickPower } from "@/modules/device/QuickPower";
import { thud } from "@/platform/haptics";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { Board } from "./Board";
import { DeviceLink } from "./DeviceLink";

interface Listener {
  readonly onLocal: () => void;
  readonly onFailed: (error: unknown) => void;
}

const createBoard = (services: Services, id: string) => {
  const { client, cloudStatus, login } = services;
  let page: Listener | undefined;
  const lan = LanControlService.instance(services);
  const link = new DeviceLink({ client, cloudStatus, lan, onLocal: () => page?.onLocal() }, id);
  const board = new Board(link, {
    ask: () => services.live.ask(id),
    capabilities: () => DeviceCapsStore.instance(services).load(id),
    mayControl: () => QuickPower.mayControl(login.state.getState().user),
    onFailed: (error) => page?.onFailed(error),
  });
  const open = (listener: Listener) => {
    page = listener;
    // The listener goes first, so nothing that closing the board sets off can reach the page.
    return () => {
      page = undefined;
      board.close();
    };
  };
  return { board, open };
};

/** The board of a page that is keyed by its device. What becomes of its commands is told while the page is open. */
export const useBoard = (id: string, name: string): Board => {
  const services = useServices();
  const [{ board, open }] = useState(() => createBoard(services, id));
  // An effect event sees the newest name without being a dependency. Were name one, a renamed
  // device would run the cleanup and close the board.
  const tellFailure = useEffectEvent((error: unknown) => {
    thud();
    showSnack(whyNotSwitched(error, name));
  });
  useEffect(
    () => open({ onLocal: () => showSnack(S.ctLanFallback), onFailed: (error) => tellFailure(error) }),
    [open],
  );
  return board;
};
