import { QueryClientProvider } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { OverlayHost } from "@/config/themes";
import { show } from "@/utils/testing/show";
import { createQueryClient } from "./queryClient";
import { ServicesProvider, type Services } from "./services";

/** Draws a view, and the sheets and dialogs that open, with as much of the services as they use. */
export const showWith = (services: Partial<Record<keyof Services, unknown>>, view?: ReactNode) => {
  const queries = createQueryClient();
  const around = (view: ReactNode) => (
    <ServicesProvider value={services as unknown as Services}>
      <QueryClientProvider client={queries}>
        {view}
        <OverlayHost />
      </QueryClientProvider>
    </ServicesProvider>
  );
  const draw = show(around(view));
  return (next: ReactNode) => draw(around(next));
};
