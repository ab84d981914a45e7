const words = (text: string) => new Set(text.trim().split(/\s+/));

/** Names that no language changes: where the English text has one, the translation has it too. */
export const brandWords = words(`
  KESTRIN Kestrin Rivered
`);

/** Words that may stay in Latin letters inside any sentence. */
export const keptTerms = words(`
  ${[...brandWords].join(" ")} Navrel Cloud Industrial Basic Growth

  Google Gemini Firebase Assistant Home Authenticator Microsoft Alexa Amazon Apple HomeKit iPhone Android Windows
  Samsung SmartThings Bixby Telegram WhatsApp IFTTT Tuya Smart Life Loxone Miniserver Hue WLED Shelly ESPHome Zoho
  Excel Play Store Blockly Markdown

  Wi Fi Zigbee Wave Matter LoRa LoRaWAN MQTT HTTP TCP UDP Modbus RS RS485 RS232 RTU Wiegand I2C GPIO CAN OBD II DTMF
  RTSP GPRS LTE NFC RFID IR RF USB LAN OTA RPC ZCL OAuth2 HMAC UTC REST TX RX Raw raw

  AI SMS QR API PIN GPS ID CSV PDF DAC ADC JSON IP URL PID ESP32 PZEM SDM JSY PLC VFD OEE LED DP HTML SCADA LCD RGB
  RAM PSRAM UI DTC EV PV CT CO CO2 PM2 pH RPM EU HA IoT SOS GST CCTV TDS TV SN ZIP OK D0 D1

  DELETE BOOT IF THEN ELSE AND OR aN cN dN eN fN gN iN oN sN

  kWh km kL mA ms KB MB px
`);

/**
 * Texts that quote what people type, press or say, or the menus of other apps. Any word of the English text may stay
 * in them.
 */
export const quotingTexts = words(`
  aivNoStt cgSearchZone
  desImageHttps lupNoSaved ndTelegramBodyAlerts wvNeedsHttps
  aeNoConditions aivEngineStuck cwAccentInvalid cwSsoClient cwSsoIssuer cwSsoNoDomain cwSsoSecret devSecretNow dgmHint
  dipInvert dprDiscoveryHint dvwUrlHttp dxpHint edRedo ivAlexa2 ivSt2 ivSyncHint ndTelegramBody ndTelegramStart
  pnNoneBody returnToTheAppAndTapReadyButton rstDownloadTxt schMethodHint suErrEmail tfApps vasAlexaUnlink dstSmsControlHint
  ivAlexa3 ivGoogle2 ivTryGoogle mtrHowTo vasAlexa2 vasAlexa2Sub vasAlexa4 vasAlexa5Sub vasAlexaTag vasGoogle2
  vasGoogle5Sub vasGoogleTag vasSt2 vasSt2Sub
`);

/** Texts that are names or abbreviations alone, or have no words at all. They need no letter of the language. */
export const sameEverywhere = words(`
  alTileLabel appTitle ckGAi cmAi dpiSrcAdc dprRaw dseRaw dxpDac hmSwitched igKindFor lbcScada lbkCctv lbkCo2 lbkPh lbkTds
  mfaProviderSms ndChannelResult pfKindEsphome pfKindHomeAssistant pfKindKestrin pfKindShelly pfKindWled phChanIr
  phChanRf phChanZigbee rhSaw rpc suPhonePlaceholder url whPm wlLeds wlWifi
  avKmh escAnd capSerial dvIdLine wlLedsRange
`);

/** English has a plural in these; the five languages use the same form for every count. */
export const withoutPlural = words(`avTimes pwDigit pwLower pwSymbol pwUpper`);

/** The number is part of an abbreviation that is spelled out, or an example that each country has its own of. */
export const withOtherNumbers = words(`no2faProvidersFound phoneNumberHelperText`);
