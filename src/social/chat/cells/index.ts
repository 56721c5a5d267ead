// All cells of the chat window.
import './ChatContentItem'
import './ChatFishingItem'
import './noticeCells'
import './panelCells'
import './rankCells'
import './shareCells'
import '../window/ChatTabItem'
