/*
 * Mounts the overlay host within a made-up server and opens the device picker, without waiting for
 * a device to be chosen.
 */
import { createRoot } from "react-dom/client";
import "@/config/themes/tokens.css";
import "@/config/themes/base.css";
import { OverlayHost } from "@/config/themes";
import { MadeUpServer } from "@/kit/MadeUpServer";
import { pickDevice } from "@/widgets/pick/pickDevice";

export const show = () => {
  createRoot(document.body.appendChild(document.createElement("main"))).render(
    <MadeUpServer>
      <OverlayHost />
    </MadeUpServer>,
  );
  void pickDevice();
};
