/*
 * Declares the layouts of three login windows: a question with a refusing and an agreeing button,
 * a page around a web view, and a window with scrolled text. openAgreement opens the page when the
 * account model has a web address for the document, else the text window.
 */
import { prefab } from '../../engine/jsx/prefab'
import { Button, Buttons, Column, Holder, Label, Page, RichText, Row, Scroll, Window } from '../../ui/blocks'

const consent = prefab('gui/login/PrivacyAlertWin', () => (
  <Window title="login.consentTitle" open>
    <RichText name="labContent" text="login.consent1" with={{ RichTextClickHandler: {} }} />
    <Label name="labContent2" text="login.consent2" lines={6} />
    <Buttons>
      <Button name="btnNo" text="login.refuse" means="neutral" />
      <Button name="btnSure" text="login.agree" means="forward" />
    </Buttons>
  </Window>
))

/**
 * The web view grows into the height that the button row leaves.
 */
const page = prefab('gui/login/PrivacyWebPage', () => (
  <Page title="login.type3">
    <Holder name="webView" grow with={{ WebView: {} }} />
    <Row justify="centre">
      <Button name="btnSure" text="login.close" means="forward" />
    </Row>
  </Page>
))

/**
 * The scroll is declared empty inside a fixed height of 860.
 */
const text = prefab('gui/login/ShiLingTipsWin', () => (
  <Window title="login.type1" width={708} open>
    <Column name="page" height={860}>
      <Scroll gap={0} />
    </Column>
    <Buttons>
      <Button name="btnClose" text="login.close" means="forward" />
    </Buttons>
  </Window>
))

export default [consent, page, text]
