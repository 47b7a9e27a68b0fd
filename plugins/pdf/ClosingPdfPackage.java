// In this package for what the viewer keeps to itself.
package com.github.barteksc.pdfviewer;

import android.content.Context;
import com.facebook.react.bridge.ReactApplicationContext;
import com.facebook.react.uimanager.ThemedReactContext;
import com.facebook.react.uimanager.ViewManager;
import java.util.Collections;
import java.util.List;
import java.util.concurrent.CountDownLatch;
import java.util.concurrent.TimeUnit;
import org.wonday.pdf.PdfManager;
import org.wonday.pdf.PdfView;
import org.wonday.pdf.RNPDFPackage;

/** Takes the place of react-native-pdf's own package. */
public class ClosingPdfPackage extends RNPDFPackage {
  @Override
  public List<ViewManager> createViewManagers(ReactApplicationContext reactContext) {
    return Collections.singletonList(
        new PdfManager(reactContext) {
          @Override
          public PdfView createViewInstance(ThemedReactContext context) {
            return new ClosingPdfView(context);
          }
        });
  }

  /**
   * The library's view closes its document while the renderer may still draw from it, which ends the app. Here the
   * renderer closes it, behind the page in work.
   */
  private static class ClosingPdfView extends PdfView {
    ClosingPdfView(Context context) {
      super(context, null);
    }

    @Override
    public void recycle() {
      closeDocument(this);
      super.recycle();
    }

    private static void closeDocument(PDFView view) {
      PdfFile document = view.pdfFile;
      RenderingHandler renderer = view.renderingHandler;
      if (document == null || renderer == null) return;
      renderer.stop();
      renderer.removeMessages(RenderingHandler.MSG_RENDER_TASK);
      CountDownLatch closed = new CountDownLatch(1);
      renderer.post(
          () -> {
            document.dispose();
            closed.countDown();
          });
      try {
        // A page that was begun this very moment still looks for the document in the view.
        closed.await(50, TimeUnit.MILLISECONDS);
      } catch (InterruptedException e) {
        Thread.currentThread().interrupt();
      }
      view.pdfFile = null;
    }
  }
}
