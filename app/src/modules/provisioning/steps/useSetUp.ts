import { useEffect, useRef, useState } from "react";
import { useSearchParams } from "react-router";
import { useStore } from "zustand";
import { useServices } from "@/core/context/services";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { navigateTo } from "@/utils/appRouter";
import { startsAnew } from "@/utils/pageStack";
import { claim } from "../claim/claim";
import { OpenClaims } from "../claim/OpenClaims";
import { bluetoothConnector, hotspotConnector } from "../flow/connectors";
import { SetUpFlow } from "../flow/SetUpFlow";
import { endHandover, handoverFor } from "../setUpDevice";
import type { Transport } from "../SetUpRequest";

const connectors = { ble: bluetoothConnector, softap: hotspotConnector };

/** A set-up that ends with its page. */
export const useSetUp = (transport: Transport) => {
  const services = useServices();
  const [query, setQuery] = useSearchParams();
  const [handover] = useState(() => handoverFor(transport, query));
  const { request } = handover;
  const [flow] = useState(
    () =>
      new SetUpFlow({
        request,
        connector: connectors[transport](request.name),
        claim: () => claim(services, request),
        noteClaim(isOpen) {
          const claims = OpenClaims.instance(services);
          return isOpen ? claims.add(request) : claims.settle(request);
        },
        report(status) {
          services.events.fire("deviceProvisioningStatusChanged", { status });
          // Clears all, because it may be a known device with new firmware, and its id is unknown here.
          if (status === "success" || status === "done") DeviceCapsStore.instance(services).clear();
        },
      }),
  );

  const showsSecrets = query.has("pop") || query.has("deviceSecretKey");
  useEffect(() => {
    if (showsSecrets) setQuery({ name: request.name }, { replace: true });
  }, [showsSecrets, setQuery, request]);

  const ending = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    clearTimeout(ending.current);
    flow.start();
    return () => {
      flow.stop();
      // Delayed, because React may unmount the page only to mount it again.
      ending.current = setTimeout(() => {
        endHandover(handover, flow.outcome);
        // A device that already has the password is claimed without the page.
        void OpenClaims.instance(services).finish().catch(console.warn);
      });
    };
  }, [flow, handover, services]);

  // A dashboard that started the set-up is one step back in the history.
  const leave = () =>
    handover.onEnd ? history.back() : navigateTo("/home", { replace: true, state: startsAnew });

  return { flow, request, step: useStore(flow.step), leave };
};
