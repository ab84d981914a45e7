import { QueryClientProvider } from "@tanstack/react-query";
import { createRoot } from "react-dom/client";
import { RouterProvider } from "react-router/dom";
import "@/config/themes/tokens.css";
import "@/config/themes/base.css";
import { createRouter } from "@/config/routes/router";
import { OverlayHost } from "@/config/themes/overlay/OverlayHost";
import { ServicesProvider } from "@/core/context/services";
import { createQueryClient } from "@/core/context/queryClient";
import { loadLocale } from "@/utils/locale/locale";
import { setUpRootDependencies } from "./locator";

const start = async () => {
  const [services] = await Promise.all([setUpRootDependencies(), loadLocale(navigator.language)]);
  const { login, session } = services;
  // With somebody to show, the session is restored behind the first screen.
  const restoring = session.init();
  if (!(await login.restoreFromCache())) await restoring;

  const router = createRouter(services);
  createRoot(document.getElementById("app")!).render(
    <ServicesProvider value={services}>
      <QueryClientProvider client={createQueryClient()}>
        <RouterProvider router={router} />
        <OverlayHost />
      </QueryClientProvider>
    </ServicesProvider>,
  );
};

void start();
