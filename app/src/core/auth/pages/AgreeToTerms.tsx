/*
 * Renders the checkbox for agreeing to the terms, its label a translated sentence with two links
 * inside.
 */
import { createElement, Fragment } from "react";
import { KsCheckbox } from "@/config/themes";
import { settings } from "@/config/settings";
import { S } from "@/generated/S";
import { openWebPage } from "@/utils/openOutside";

interface Props {
  checked: boolean;
  onChange: (checked: boolean) => void;
}

const linkTo = (address: string) => (words: string) =>
  address === "" ? (
    words
  ) : (
    <a
      href={address}
      target="_blank"
      rel="noreferrer"
      onClick={(event) => {
        // Without this the browser would follow the link as well as openWebPage.
        event.preventDefault();
        void openWebPage(address);
      }}
    >
      {words}
    </a>
  );

export const AgreeToTerms = (props: Props) => {
  const parts = S.suTerms({ terms: linkTo(settings.termsUrl), privacy: linkTo(settings.privacyNoticeUrl) });
  // Spread as separate children, the parts need no React keys.
  return <KsCheckbox {...props} label={createElement(Fragment, null, ...parts)} />;
};
