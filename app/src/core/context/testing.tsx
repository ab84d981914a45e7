/*
 * Surrounds a view in a test with the services context, a query client and the host for overlays.
 * A test passes the services that matter to it, and small defaults fill in a few others. The
 * function that comes back draws another view with the same services and cache, so loaded data
 * lasts from one to the next.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { memoryStorage } from "@kestrin/client";
import type { ReactNode } from "react";
import { createStore } from "zustand/vanilla";
import { OverlayHost } from "@/config/themes";
import { show } from "@/utils/testing/show";
import { clientOf } from "@/utils/services/account/testing";
import { CloudStatus } from "@/utils/services/cloud/CloudStatus";
import { Commands } from "@/utils/services/device/Commands";
import { Unfinished } from "@/utils/services/storage/Unfinished";
import { createQueryClient } from "./queryClient";
import { ServicesProvider, type Services } from "./services";

/** Renders a view, and the sheets and dialogs that it opens, with only the services that they use. */
export const showWith = (services: Partial<Record<keyof Services, unknown>>, view?: ReactNode) => {
  // A new client for each call, so no cached answer passes from one test to another.
  const queries = createQueryClient();
  const cloudStatus = new CloudStatus(async () => true);
  const given = services.client as ReturnType<typeof clientOf> | undefined;
  // Pages need a `stay`, even with a fake client of a few lines.
  const client = given?.stay ? given : { ...given, ...clientOf() };
  const unfinished = new Unfinished({ storage: memoryStorage(), client });
  const commands = new Commands();
  const review = { controlSucceeded: async () => undefined };
  // Just enough for `useLogin`, which needs a store under `state`.
  const login = { state: createStore(() => ({ tokenScope: "CUSTOMER_USER" })) };
  const kiosk = { config: createStore(() => ({ wallMode: false })) };
  const site = { here: createStore(() => undefined) };
  // The order of the spread counts: `services` follows the defaults, so a test can replace any of
  // them, and `client` comes last so that the one prepared above is used. The cast hides services
  // that nobody gave, and a view that reads one of those gets undefined.
  const around = (view: ReactNode) => (
    <ServicesProvider
      value={
        {
          cloudStatus,
          unfinished,
          kiosk,
          commands,
          review,
          login,
          site,
          ...services,
          client,
        } as unknown as Services
      }
    >
      <QueryClientProvider client={queries}>
        {view}
        <OverlayHost />
      </QueryClientProvider>
    </ServicesProvider>
  );
  const draw = show(around(view));
  return (next: ReactNode) => draw(around(next));
};
