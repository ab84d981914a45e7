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

/** Milliseconds from the next key until the list that it leads to is painted. The rows mark what was looked for. */
export const timeNextKey = (text: string) =>
  new Promise<number>((resolve) => {
    const wait = ({ timeStamp }: Event) => {
      const look = () => {
        const marked = document.querySelector("dialog mark")?.textContent.toLowerCase() ?? "";
        if (marked === text) setTimeout(() => resolve(performance.now() - timeStamp));
        else requestAnimationFrame(look);
      };
      requestAnimationFrame(look);
    };
    document.addEventListener("keydown", wait, { once: true, capture: true });
  });
